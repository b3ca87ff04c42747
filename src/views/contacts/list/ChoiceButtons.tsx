import { ScrollView, StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { Typography } from '@/components/theme/Typography';

interface ChoiceButtonsProps<Choice> {
  title: string;
  choices: Choice[];
  isChosen: (choice: Choice) => boolean;
  onChoose: (choice: Choice) => void;
  /** They share the width; otherwise they scroll. */
  sideBySide?: boolean;
  /** There is nothing yet that the choice would be about: none is marked. */
  disabled?: boolean;
}

/** A few choices as buttons under their title, the chosen one filled. */
export function ChoiceButtons<Choice extends { id: string; label: string }>({
  title,
  choices,
  isChosen,
  onChoose,
  sideBySide = false,
  disabled = false,
}: ChoiceButtonsProps<Choice>) {
  const buttons = choices.map((choice) => {
    const isMarked = !disabled && isChosen(choice);
    return (
      <Button
        key={choice.id}
        role="radio"
        aria-checked={isMarked}
        size={sideBySide ? 'm' : 's'}
        text={choice.label}
        variant={isMarked ? 'contained' : 'outlined'}
        horizontalPaddingLarge={!sideBySide}
        disabled={disabled}
        onPress={() => onChoose(choice)}
        style={sideBySide && styles.share}
      />
    );
  });

  return (
    <View role="radiogroup" aria-label={title} style={styles.block}>
      <Typography
        variant="subtitles"
        uppercase={!sideBySide}
        numberOfLines={2}
        style={[styles.title, disabled && styles.faded]}
      >
        {title}
      </Typography>
      {sideBySide ? (
        <View style={[styles.buttons, styles.close]}>{buttons}</View>
      ) : (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.buttons}>
          {buttons}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingVertical: 12 },
  title: { marginHorizontal: 16, marginBottom: 12 },
  faded: { opacity: 0.3 },
  buttons: { flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
  // Room for the long words of some languages
  close: { paddingHorizontal: 8 },
  share: { flex: 1, paddingHorizontal: 2 },
});
