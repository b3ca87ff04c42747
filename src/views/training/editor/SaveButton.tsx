import { Button } from '@/components/buttons/Button';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

export const SaveButton = ({ submitting, onPress }: { submitting: boolean; onPress: () => void }) => (
  <Button
    text={t(texts.save)}
    variant="contained"
    color="primary"
    submitting={submitting}
    style={LayoutStyles.fullflex}
    onPress={onPress}
  />
);
