import { View } from 'react-native';

import { ComponentError } from '@/components/status/ComponentError';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { I18nService } from '@/services/I18nService';

/** Stands in the place of the whole app, where not even its stacks could be drawn. */
export function ErrorFallback({ onRetry }: { onRetry: () => void }) {
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <ComponentError absoluteHeader text={I18nService.t('S30')} onRetry={onRetry} />
    </View>
  );
}
