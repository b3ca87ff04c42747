import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';

export interface HelperTextProps {
  /** A single blank keeps the line's height while there is nothing to say. */
  text: string;
}

/** A note under a field that says what is wrong with it. */
export function HelperText({ text }: HelperTextProps) {
  return (
    <Typography variant="note" style={{ color: Theme.error.main }}>
      {text}
    </Typography>
  );
}
