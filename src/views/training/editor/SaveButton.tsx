import { View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { DoubleTapShield } from '@/components/touch/DoubleTapShield';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

/** Comes up with the first change, maybe under the finger that adds one set after another: it waits for that finger. */
export const SaveButton = ({ submitting, onPress }: { submitting: boolean; onPress: () => void }) => (
  <View style={LayoutStyles.fullflex}>
    <Button
      text={t(texts.save)}
      variant="contained"
      color="primary"
      submitting={submitting}
      onPress={onPress}
    />
    <DoubleTapShield milliseconds={600} />
  </View>
);
