import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Phone from 'lucide-react-native/icons/phone';
import { StyleSheet, View } from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { Header } from '@/components/page/Header';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { DropOutRiskLevel } from '@/services/domain/contacts';
import { t } from '@/services/I18nService';
import type { MainRoutes } from '@/services/navigation/routes';
import { TextUtils } from '@/services/TextUtils';

import { type Member, toUser } from './loadMember';

/** Whom the chat is with. */
export interface Person {
  title?: string;
  pictureUrl?: string | number;
  placeholderText?: string;
  dropOutRisk?: DropOutRiskLevel;
  isNew?: boolean;
}

/** What the opener knew, until the member is known: they may be called otherwise by now. */
export function getPerson(
  params: MainRoutes['conversationDetail'],
  member: Member | undefined,
  conversationTitle?: string,
): Person {
  if (!member) {
    const { pictureUrl, picturePlaceholderText, userDorLevel, userIsNew } = params;
    const title = params.title || conversationTitle;
    const placeholderText =
      picturePlaceholderText || TextUtils.getUserPicturePlaceholderText(undefined, undefined, title);
    return { title, pictureUrl, placeholderText, dropOutRisk: userDorLevel, isNew: userIsNew };
  }
  const { lastName, firstName, email, dorLevel, isNew } = member;
  return {
    title: TextUtils.getUserDisplayName(lastName, firstName, email),
    pictureUrl: toUser(member).pictureUrl,
    placeholderText: TextUtils.getUserPicturePlaceholderText(lastName, firstName, email),
    dropOutRisk: dorLevel,
    isNew,
  };
}

interface ConversationHeaderProps {
  person: Person;
  onCall?: () => void;
  onViewMember?: () => void;
}

export function ConversationHeader({ person, onCall, onViewMember }: ConversationHeaderProps) {
  const { title, ...avatar } = person;
  const content = (
    <>
      <UserAvatar {...avatar} size={36} />
      <Typography variant="button" uppercase numberOfLines={2} style={styles.title}>
        {title}
      </Typography>
      {onViewMember && <ChevronRight size={20} />}
    </>
  );
  return (
    <Header
      showBackButton
      title={
        title &&
        (onViewMember ? (
          <ButtonBase aria-label={title} onPress={onViewMember} style={styles.block}>
            {content}
          </ButtonBase>
        ) : (
          <View role="heading" aria-label={title} style={styles.block}>
            {content}
          </View>
        ))
      }
      actions={onCall && [{ id: 'call', Icon: Phone, accessibilityLabel: t(texts.call), handler: onCall }]}
    />
  );
}

const styles = StyleSheet.create({
  block: {
    ...StyleSheet.flatten(LayoutStyles.inline),
    alignSelf: 'center',
    maxWidth: '100%',
    minHeight: 48,
    paddingHorizontal: 8,
    gap: 8,
  },
  title: { flexShrink: 1 },
});
