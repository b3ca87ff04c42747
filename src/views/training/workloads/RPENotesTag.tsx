/*
 * Shows the effort as "7/10 Very hard RPE" and adds an icon if there are notes; with neither it
 * draws nothing.
 */
import NotebookPen from 'lucide-react-native/icons/notebook-pen';
import type { StyleProp, ViewStyle } from 'react-native';

import { Tag } from '@/components/status/Tag';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { getRPELabel } from '@/services/training/exertion';

export interface RPENotesTagProps {
  RPE?: number;
  notes?: string;
  style?: StyleProp<ViewStyle>;
  /** Only notes can be opened. */
  onPress?: (notes: string) => void;
}

/** How hard it was, and whether there are notes. */
export function RPENotesTag({ RPE, notes, style, onPress }: RPENotesTagProps) {
  // An effort of 0 counts as not given, and empty notes as none.
  if (!RPE && !notes) return null;
  // With notes alone the tag is a bare icon, so it needs a spoken name.
  return (
    <Tag
      text={RPE ? `${RPE}/10 ${getRPELabel(RPE)} ${t(texts.rpe)}` : undefined}
      accessibilityLabel={RPE ? undefined : t(texts.notes)}
      Icon={notes ? NotebookPen : undefined}
      style={style}
      onPress={onPress && notes ? () => onPress(notes) : undefined}
    />
  );
}
