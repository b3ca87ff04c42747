/*
 * Lets the user pick one group of muscles on a map of the body and confirm it. A touch changes a
 * draft inside the sheet; the caller hears of it on confirming, and closing the sheet reports no
 * choice. The draft is set anew from the caller's selection whenever the sheet opens or closes.
 */
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

import { BodyMap } from '@/bodymap/BodyMap';
import { getBodyMapParts } from '@/bodymap/bodyParts';
import { Button } from '@/components/buttons/Button';
import { BottomModal } from '@/components/sheets/BottomModal';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Spacing } from '@/components/theme/Spacing';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { type BodyMapMuscleGroup, BodyMapType } from '@/services/domain/bodyMap';
import { t } from '@/services/I18nService';
import { getBodyMapPartsi18nMap } from '@/services/training/bodyPartNames';

const MAP = { width: 302, height: 360 };
/** What the sheet has above and below the map, which is seen whole on small phones, too. */
const AROUND_MAP = 250;

interface BodyPartSelectModalProps {
  open: boolean;
  title?: string;
  /** What is chosen when the sheet opens. */
  selected?: BodyMapMuscleGroup;
  /** Closed without a choice. */
  onClose: () => void;
  onSelected: (muscle: BodyMapMuscleGroup) => void;
}

/** The map of the body, on which one group of muscles is touched. */
export function BodyPartSelectModal({
  open,
  title,
  selected,
  onClose,
  onSelected,
}: BodyPartSelectModalProps) {
  // The initializer runs once, so the parts and their translated names are built on the first
  // render and kept.
  const [parts] = useState(() =>
    getBodyMapParts(BodyMapType.MuscleGroup, getBodyMapPartsi18nMap(BodyMapType.MuscleGroup)),
  );
  const [wasOpen, setWasOpen] = useState(false);
  const [type, setType] = useState<string>();
  // Setting state while rendering lets React start over before it paints, so the old draft is
  // never seen. `wasOpen` has to follow `open`, or this would repeat without end.
  if (open !== wasOpen) {
    setWasOpen(open);
    setType(selected);
  }
  const screen = useWindowDimensions();
  // The map shrinks to fit but never grows beyond its own size. On a screen of 360 by 640 the
  // width allows (360 - 32) / 302 = 1.09 and the height (576 - 250) / 360 = 0.91, so it is drawn
  // at 0.91, about 273 by 326.
  const scale = Math.min(1, (screen.width - 32) / MAP.width, (0.9 * screen.height - AROUND_MAP) / MAP.height);
  // Undefined while nothing is touched, which also disables the confirm button.
  const chosen = parts.find((part) => part.type === type);

  return (
    <BottomModal
      open={open}
      title={title}
      onClose={onClose}
      FixedContent={
        <Button
          size="s"
          variant="contained"
          color="primary"
          text={t(texts.confirm)}
          disabled={!chosen}
          onPress={() => chosen && onSelected(chosen.type as BodyMapMuscleGroup)}
        />
      }
    >
      <View style={LayoutStyles.alignCenter}>
        <Typography variant="subtitlem" aria-live="polite">
          {chosen?.name ?? ' '}
        </Typography>
        <Spacing size={1} />
        <BodyMap
          width={scale * MAP.width}
          height={scale * MAP.height}
          parts={parts.map((part) => (part === chosen ? { ...part, selected: true } : part))}
          onSelect={(part) => setType(part.type === type ? undefined : part.type)}
        />
        <Spacing size={2} />
      </View>
    </BottomModal>
  );
}
