/*
 * Shows a message's photo as a small preview within the bubble and leads to the full picture,
 * which is loaded from its own address only after a tap.
 */
import { Pressable, StyleSheet } from 'react-native';

import { Picture } from '@/components/pictures/Picture';
import { texts } from '@/i18n/texts';
import type { ConversationAttachment } from '@/services/domain/messaging';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';

import { fitInto, thumbnailBox } from './photoMessage';

/**
 * Limits the width alone: a thumbnail of 240 by 180 would get a place of 185 by 180.
 */
const mostWidth = 185;

/** A tap shows the whole picture. Its place is as large as its thumbnail before that has arrived: nothing moves. */
export function MessagePhoto({ photo }: { photo: ConversationAttachment }) {
  const { url, previewUrl, width, height } = photo;
  // Missing or zero dimensions give the whole box, so the place has a size in any case.
  const size = width && height ? fitInto({ width, height }, thumbnailBox) : thumbnailBox;
  return (
    <Pressable
      role="button"
      aria-label={t(texts.photo)}
      onPress={() => NavigationService.goToConversationAttachmentView(url)}
    >
      <Picture
        source={previewUrl}
        style={[styles.picture, { width: Math.min(size.width, mostWidth), height: size.height }]}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({ picture: { borderRadius: 4 } });
