/*
 * Draws a person's picture in a circle, or the initials where there is no picture or it failed to
 * load, with marks for drop-out risk and for new people at its edges. All measures follow from
 * `size`. What a tap does is settled at the end: it enlarges the picture, is swallowed, or passes
 * through to whatever holds the avatar.
 */
import { memo, useRef, useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';

import { dropOutRiskLevels, type DropOutRiskLevel } from '@/services/domain/contacts';
import type { Person } from '@/services/domain/person';
import { t } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

import { FullScreenPopover } from '../sheets/FullScreenPopover';
import { Picture } from './Picture';
import { PopupMenu, type PopupMenuHandle } from '../menus/PopupMenu';
import { Colors } from '../theme/older/Colors';
import { CommonStyles } from '../theme/older/CommonStyles';
import { Text } from '../theme/Text';
import { Theme } from '../theme/Theme';
import { Typography } from '../theme/Typography';

const POPOVER_MARGIN = 40;
/**
 * Added once to the badge's size but drawn on both sides: a badge of 18 is 20 points wide, 16 of
 * them in the colour of the risk.
 */
const BADGE_RIM = 2;

/**
 * Keyed by the level's type, so that a new level doesn't compile until it has a colour.
 */
const riskColors: Record<DropOutRiskLevel, string> = {
  [dropOutRiskLevels.low]: Colors.dropOutRiskLow,
  [dropOutRiskLevels.medium]: Colors.dropOutRiskMedium,
  [dropOutRiskLevels.high]: Colors.dropOutRiskHigh,
};

/**
 * The limits belong to the larger step: 59 still gives `button`, 60 gives `titleblacks` and 96
 * `titleblackm`.
 */
const initialsVariant = (size: number) => (size < 60 ? 'button' : size < 96 ? 'titleblacks' : 'titleblackm');
/**
 * Held between 7 and 11: a size of 50 gives 8, 32 would give 5 and is raised to 7, 80 would give
 * 13 and is cut to 11.
 */
const newFontSize = (size: number) => Math.min(Math.max(Math.round(size / 6.4), 7), 11);

export interface UserAvatarProps {
  /** None while it is not known who it is. */
  person?: Person;
  /**
   * The circle's width with its border; room for the badge comes on top of it.
   */
  size?: number;
  borderWidth?: number;
  /** Keeps room for the risk badge, whether or not there is one. */
  showDropOutRisk?: boolean;
  /**
   * Matters only while `showDropOutRisk` is on; when false, low and medium risks get a badge as
   * well.
   */
  showOnlyHighDropOutRisk?: boolean;
  dropOutRiskBorderColor?: string;
  /** A tap reaches what holds the avatar instead of showing the picture enlarged. */
  disablePopover?: boolean;
  /** -1 in long lists of few people: keys would stop at the same picture again and again. */
  tabIndex?: 0 | -1;
  /**
   * Drawn last, and so in front of the picture and its marks. With `disablePopover` they get no
   * touches either.
   */
  children?: ReactNode;
}

/** The one round picture of a person. */
export const UserAvatar = memo(function UserAvatar({
  person,
  size = 50,
  borderWidth = 2,
  showDropOutRisk = true,
  showOnlyHighDropOutRisk = true,
  dropOutRiskBorderColor = Colors.info,
  disablePopover = false,
  tabIndex = 0,
  children,
}: UserAvatarProps) {
  // Without a person all four are undefined, which leaves an empty circle with no marks.
  const { pictureUrl, initials, dropOutRisk, isNew } = person ?? {};
  // Holds the address that failed rather than a mere flag, so that another picture for the same
  // avatar gets its own try.
  const [brokenPicture, setBrokenPicture] = useState<Person['pictureUrl']>();
  const picture = pictureUrl === brokenPicture ? undefined : pictureUrl;

  // The usual border of 2 is thinned to 1 on avatars below 50; other widths stay as given.
  const border = borderWidth === 2 && size < 50 ? 1 : borderWidth;
  // A little over a third of the size, at most 30. A size of 50 gives a badge of 18 and 3 points
  // of room, hence a frame 53 wide; a size of 100 would give 36 and is held at 30.
  const badge = Math.min(Math.round(size / 2.8), 30);
  // Whole points: below a row of a broken height, browsers paint every other one anew whenever it moves.
  const roomForBadge = showDropOutRisk ? Math.round(badge / 6.5) : 0;
  const hasBadge =
    showDropOutRisk && dropOutRisk && (!showOnlyHighDropOutRisk || dropOutRisk === dropOutRiskLevels.high);

  // The marks stand at its edges, however wide the place is in which it stands.
  const frame = { width: size + roomForBadge };

  const avatar = (
    <View style={[frame, disablePopover && styles.untouchable]}>
      <View
        style={[
          styles.circle,
          {
            width: size,
            height: size,
            borderRadius: size / 2,
            borderWidth: border,
            marginRight: roomForBadge,
            marginBottom: roomForBadge,
          },
        ]}
      >
        {picture ? (
          <Picture
            source={picture}
            onError={() => setBrokenPicture(picture)}
            style={[styles.picture, { borderRadius: (size - border) / 2 }]}
          />
        ) : (
          !!initials && (
            <Typography
              variant={initialsVariant(size)}
              // The name itself stands beside them.
              aria-hidden
              uppercase
              numberOfLines={1}
              style={[styles.initials, size < 32 && styles.smallInitials]}
            >
              {initials}
            </Typography>
          )
        )}
      </View>
      {hasBadge && (
        <View
          role="img"
          aria-label={t(`a11y_risk_${dropOutRisk}`)}
          style={[
            styles.badge,
            {
              width: badge + BADGE_RIM,
              height: badge + BADGE_RIM,
              borderRadius: badge,
              borderColor: dropOutRiskBorderColor,
              backgroundColor: riskColors[dropOutRisk],
            },
          ]}
        />
      )}
      {isNew && (
        <View style={[CommonStyles.tagNew, styles.newTag]}>
          <Text numberOfLines={1} style={[CommonStyles.tagNewText, { fontSize: newFontSize(size) }]}>
            {TextUtils.toUpperCase(t('New'))}
          </Text>
        </View>
      )}
      {children}
    </View>
  );

  // No pressable is made here, and `untouchable` lets touches through the avatar's views to the
  // row behind.
  if (disablePopover) return avatar;
  // Goes by `picture`, not `pictureUrl`: once loading has failed there is nothing to enlarge, and
  // the tap is merely swallowed.
  return picture ? (
    <EnlargeablePicture picture={picture} label={person?.name} tabIndex={tabIndex} style={frame}>
      {avatar}
    </EnlargeablePicture>
  ) : (
    // Takes the tap so that it doesn't reach the row around it, as on an avatar with a picture.
    <Pressable accessible={false} tabIndex={-1} onPress={() => undefined} style={frame}>
      {avatar}
    </Pressable>
  );
});

interface EnlargeablePictureProps {
  picture: string | number;
  label?: string;
  tabIndex: 0 | -1;
  style: ViewStyle;
  children: ReactNode;
}

/**
 * The avatar opens the menu through its ref, and a tap on the large picture closes it the same
 * way.
 */
function EnlargeablePicture({ picture, label, tabIndex, style, children }: EnlargeablePictureProps) {
  const menu = useRef<PopupMenuHandle>(null);
  // The large picture is a square that leaves the margin on both sides: a window 390 wide gives
  // 310.
  const side = useWindowDimensions().width - 2 * POPOVER_MARGIN;

  return (
    <>
      <Pressable
        role="img"
        aria-label={label}
        tabIndex={tabIndex}
        onPress={() => menu.current?.open()}
        style={style}
      >
        {children}
      </Pressable>
      <PopupMenu ref={menu} accessibilityLabel={label} renderer={FullScreenPopover}>
        <Pressable role="button" aria-label={label} onPress={() => menu.current?.close()}>
          <Picture source={picture} style={{ width: side, height: side }} />
        </Pressable>
      </PopupMenu>
    </>
  );
}

const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderColor: Theme.primary.main,
    backgroundColor: Colors.pictureBackground,
  },
  picture: { width: '100%', height: '100%' },
  initials: { color: Colors.primary },
  smallInitials: { fontSize: 8 },
  badge: { position: 'absolute', right: 0, bottom: 0, borderWidth: BADGE_RIM },
  newTag: { position: 'absolute', top: 0, right: 0 },
});
