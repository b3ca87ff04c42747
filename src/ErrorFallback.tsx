import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { ComponentError } from '@/components/status/ComponentError';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** Stands in the place of the whole app, where not even its stacks could be drawn. */
export function ErrorFallback({ onRetry }: { onRetry: () => void }) {
  const [isLeaving, setIsLeaving] = useState(false);

  async function signOut() {
    setIsLeaving(true);
    await RepositoryService.logout();
    onRetry();
  }

  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <ComponentError absoluteHeader text={t(texts.errorOccurredTryAgain)} onRetry={onRetry} />
      {/* What the platform says of the staff member may be what can't be drawn */}
      {RepositoryService.isUserLoggedIn() && (
        <Button
          text={t(texts.logout)}
          size="s"
          variant="text"
          horizontalPaddingLarge
          submitting={isLeaving}
          style={styles.signOut}
          onPress={() => void signOut()}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ signOut: { marginHorizontal: 16, marginTop: 16 } });
