/*
 * Writes a label and its value as one running text, so that both wrap together.
 */
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

/** "Execution mode: Drop set", with the value emphasised. */
export function LabelledText({ label, value = '' }: { label: string; value?: string }) {
  // The translated pattern is filled with an empty value, as the real one follows in its own
  // variant.
  return (
    <Typography style={severalLines}>
      {t(texts.labelled, label, '')}
      <Typography variant="subtitlem">{value}</Typography>
    </Typography>
  );
}
