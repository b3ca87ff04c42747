import type { ImageRequireSource } from 'react-native';

type ExpertiseIcons = Readonly<Partial<Record<string | number, ImageRequireSource>>>;

// A member's expertise as weights on a bar, by the values of `biometricExpertiseLevels`.

export const expertiseIconsDark: ExpertiseIcons = {
  1: require('@/assets/images/icon-expertise-beginner-dark.png'),
  2: require('@/assets/images/icon-expertise-intermediate-dark.png'),
  3: require('@/assets/images/icon-expertise-advanced-dark.png'),
};

/** For a dark ground. */
export const expertiseIconsLight: ExpertiseIcons = {
  1: require('@/assets/images/icon-expertise-beginner-light.png'),
  2: require('@/assets/images/icon-expertise-intermediate-light.png'),
  3: require('@/assets/images/icon-expertise-advanced-light.png'),
};
