/*
 * Shows a bottom sheet in which an exertion value is chosen on a slider and, where the button for
 * it is shown, notes are written in a second sheet. Both answers live in one rating state here, so
 * saving hands them to onConfirm together. The slider and the notes sheet report back through
 * callbacks that replace their own half and carry the other along. The owner holds the open flag:
 * saving does not close the sheet, and each opening starts again from the initial props.
 */
import NotebookPen from 'lucide-react-native/icons/notebook-pen';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { BottomModal } from '@/components/sheets/BottomModal';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { roomForAccents, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { getRPELabel } from '@/services/training/exertion';

import { EffortBackground, shownEffort } from './EffortBackground';
import { PhysicalActivityNotes } from './PhysicalActivityNotes';
import { ValueSlider } from './ValueSlider';

export interface PhysicalActivityRPEProps {
  /**
   * Going from false to true is what takes the initial values over, so an owner that wants a fresh
   * start has to close the sheet in between.
   */
  open: boolean;
  /** Where the screen beneath does not say which one is meant. */
  exerciseName?: string;
  /** 1 to 10; without one the scale begins in the middle. */
  initialRPE?: number;
  /**
   * Read on mounting and on opening; a change in between has no effect on what is being written.
   */
  initialNotes?: string;
  showNotesButton?: boolean;
  /** What was confirmed is being saved. */
  submitting?: boolean;
  onClose: () => void;
  /** The sheet stays until its owner closes it: what was refused can be sent again. */
  onConfirm: (rpe: number, notes: string) => void;
}

/** Asks how hard an exercise was. */
export function PhysicalActivityRPE({
  open,
  exerciseName,
  initialRPE,
  initialNotes = '',
  showNotesButton = false,
  submitting = false,
  onClose,
  onConfirm,
}: PhysicalActivityRPEProps) {
  // Worked out on every render, but used just for the first state and on opening. Because of || a
  // rating of 0 counts as none: 8 stays 8, while undefined and 0 both become 5.
  const first = { rpe: initialRPE || 5, notes: initialNotes };
  // The setter replaces the whole object, so whoever changes one half must pass the other one too,
  // or it would be lost.
  const [{ rpe, notes }, setRating] = useState(first);
  const [areNotesOpen, setAreNotesOpen] = useState(false);

  // Only then: a reload must not take back what is being chosen
  const [wasOpen, setWasOpen] = useState(open);
  // Set while rendering and not in an effect, so React renders again before anything with the old
  // rating reaches the screen. The condition ends this by itself: after setWasOpen both flags are
  // equal.
  if (open !== wasOpen) {
    setWasOpen(open);
    // Nothing is reset on closing. If 4 has been chosen and initialRPE changes to 7 while the
    // sheet is open, 4 stays; the next opening begins with 7.
    if (open) setRating(first);
  }

  // Runs on opening as well as on a new value, so the effort is passed on even when it is the same
  // as last time. A closed sheet that is still mounted passes nothing on.
  useEffect(() => {
    if (open) shownEffort.show(rpe);
  }, [open, rpe]);

  return (
    <>
      <BottomModal
        open={open}
        accessibilityLabel={t(texts.rateOfPerceivedExertion)}
        snapPoints={['75%']}
        scrollable={false}
        closeHandle
        horizontalSpacing={false}
        backgroundComponent={EffortBackground}
        onClose={onClose}
        FixedContent={
          <View style={[LayoutStyles.inline, LayoutStyles.horizontalSpacing, styles.buttons]}>
            <Button
              text={t(texts.save)}
              variant="contained"
              color="primary"
              size="s"
              submitting={submitting}
              style={LayoutStyles.fullflex}
              onPress={() => onConfirm(rpe, notes)}
            />
            {showNotesButton && (
              <IconButton
                Icon={NotebookPen}
                accessibilityLabel={t(texts.notes)}
                color="secondary"
                disabled={submitting}
                onPress={() => setAreNotesOpen(true)}
              />
            )}
          </View>
        }
      >
        <Typography variant="titlesemibolds" center>
          {t(texts.rateOfPerceivedExertion)}
        </Typography>
        {!!exerciseName && <Typography center>{exerciseName}</Typography>}
        <View style={styles.label}>
          <Typography variant="data2xl" uppercase center style={styles.labelText}>
            {getRPELabel(rpe)}
          </Typography>
        </View>
        <Typography color="textSecondary" center style={styles.hint}>
          {t(texts.slideToSelect)}
        </Typography>
        <ValueSlider
          accessibilityLabel={t(texts.rateOfPerceivedExertion)}
          value={rpe}
          valueText={getRPELabel(rpe)}
          disabled={submitting}
          style={styles.slider}
          onChange={(chosen) => setRating({ rpe: chosen, notes })}
        />
      </BottomModal>
      <PhysicalActivityNotes
        open={areNotesOpen}
        initialValue={notes}
        onChange={(written) => setRating({ rpe, notes: written })}
        onClose={() => setAreNotesOpen(false)}
        onReopen={() => setAreNotesOpen(true)}
      />
    </>
  );
}

/**
 * The label takes all height that is left over, which keeps the hint and the slider at the lower
 * end of the sheet.
 */
const styles = StyleSheet.create({
  buttons: { gap: 16 },
  label: { flex: 1, justifyContent: 'center', paddingHorizontal: 16 },
  labelText: { fontSize: 56, lineHeight: 56, ...roomForAccents({ fontSize: 56 }) },
  hint: { marginBottom: 24 },
  slider: { marginBottom: 24 },
});
