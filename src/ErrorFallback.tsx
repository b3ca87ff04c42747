import { View } from 'react-native';

import { ComponentError } from '@/components/status/ComponentError';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

/** Stands in the place of the whole app, where not even its stacks could be drawn. */
export function ErrorFallback({ onRetry }: { onRetry: () => void }) {
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <ComponentError absoluteHeader text={t(texts.errorOccurredTryAgain)} onRetry={onRetry} />
    </View>
  );
}
