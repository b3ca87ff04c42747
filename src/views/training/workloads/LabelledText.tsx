import { severalLines, Typography } from '@/components/theme/Typography';

/** "Execution mode: Drop set", with the value emphasised. */
export function LabelledText({ label, value = '' }: { label: string; value?: string }) {
  return (
    <Typography style={severalLines}>
      {label}: <Typography variant="subtitlem">{value}</Typography>
    </Typography>
  );
}
