/*
 * Shows the picture whose address comes with the route in a zoomable modal, and leaves the screen
 * free to rotate for as long as the view is mounted. The modal's close request and the button
 * drawn on top both end in the same goBack, and unmounting brings portrait back.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { useEffect } from 'react';
import { Modal, Platform, StyleSheet, View } from 'react-native';

import { lockPortrait, unlockOrientation } from '@/device/orientation';
import { ButtonBase } from '@/components/buttons/ButtonBase';
import { ZoomablePicture } from '@/components/pictures/ZoomablePicture';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { SafeAreaMetrics } from '@/components/theme/metrics';
import { useGoBack } from '@/components/touch/useGoBack';
import { texts } from '@/i18n/texts';
import { DeviceUtils } from '@/services/DeviceUtils';
import { t } from '@/services/I18nService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';

/** Android has a back button of its own; iPhones and browsers need one on the screen. */
const hasBackButton = DeviceUtils.isiOS() || Platform.OS === 'web';

/** One picture of a message, over everything else, turning with the phone. */
export function ConversationAttachmentView({ route }: ScreenProps<MainRoutes, 'conversationattachmentview'>) {
  const goBack = useGoBack();
  // The empty dependency list ties this to mounting and unmounting, so portrait returns whichever
  // way the view is left.
  useEffect(() => {
    void unlockOrientation();
    return () => void lockPortrait();
  }, []);

  // On iOS a modal turns just to the orientations listed here, so unlocking the screen would not
  // be enough there. Android reports its back button through onRequestClose.
  return (
    <Modal
      aria-label={t(texts.photo)}
      transparent
      supportedOrientations={[
        'portrait',
        'portrait-upside-down',
        'landscape',
        'landscape-left',
        'landscape-right',
      ]}
      onRequestClose={goBack}
    >
      <View style={[LayoutStyles.fullflex, styles.ground]}>
        <ZoomablePicture source={route.params.pictureUrl} label={t(texts.photo)} />
        {hasBackButton && (
          <ButtonBase accessibilityLabel={t(texts.back)} onPress={goBack} style={styles.back}>
            <ArrowLeft size={24} color={Colors.primary} />
          </ButtonBase>
        )}
      </View>
    </Modal>
  );
}

/**
 * The radius is half of the width and height, 25 of 50, which makes the button a circle.
 */
const styles = StyleSheet.create({
  ground: { backgroundColor: Colors.white },
  back: {
    position: 'absolute',
    top: SafeAreaMetrics.safeAreaTopHeight + 12,
    left: 12,
    width: 50,
    height: 50,
    borderRadius: 25,
    borderWidth: 1,
    borderColor: Colors.primary,
    backgroundColor: Colors.backgroundLight,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
