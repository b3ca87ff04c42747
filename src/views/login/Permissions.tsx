/*
 * Asks for the permission to notify and offers the way on. What has been asked and whether the
 * staff member may continue come from the container, so a press only reports back and the screen
 * changes with the next props.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import Check from 'lucide-react-native/icons/check';
import { StyleSheet, View } from 'react-native';

import { HeaderSmall } from '@/components/page/HeaderSmall';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { Text } from '@/components/theme/Text';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { DarkButton } from './DarkButton';

/**
 * Each kind added here needs its own entry in every Record keyed by it, and its own button below.
 */
export type PermissionKind = 'notifications';

export interface PermissionsProps {
  /** True for what the staff member has been asked for. */
  permissions: Record<PermissionKind, boolean>;
  /**
   * While false the button is left out altogether, not drawn as disabled.
   */
  continueEnabled: boolean;
  onPromptPermission: (kind: PermissionKind) => void;
  onContinue: () => void;
  /** None where the prompt is the first screen. */
  onGoBack?: () => void;
}

export function Permissions({
  permissions,
  continueEnabled,
  onPromptPermission,
  onContinue,
  onGoBack,
}: PermissionsProps) {
  // Asked does not mean granted: the button gets its check mark and stops reacting after the
  // press, whatever the answer was.
  const asked = permissions.notifications;
  return (
    <View style={CommonStyles.fullScreenView}>
      <HeaderSmall
        leftButtonIcon={onGoBack && ArrowLeft}
        leftButtonLabel={t(texts.back)}
        onLeftButtonPress={onGoBack}
      />
      <View style={[CommonStyles.safeAreaBottomView, styles.content]}>
        <View style={styles.question}>
          <Text style={CommonStyles.detailTitleText}>{t(texts.enablePushNotifications)}</Text>
          <DarkButton
            text={t(texts.notifications)}
            Icon={asked ? Check : undefined}
            disabled={asked}
            onPress={() => onPromptPermission('notifications')}
          />
        </View>
        {continueEnabled && <DarkButton text={t(texts.continue)} onPress={onContinue} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'space-between', marginHorizontal: 16, marginVertical: 24 },
  question: { gap: 24 },
});
