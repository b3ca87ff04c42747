import { color } from './color';

export const BaseColors = {
  White: '#FFFFFF',
  DirtyWhite: '#F6F6F6',
  Black: '#0D0D0D',
  Red: '#F60404',
  LightBlue: '#43AAE0',
  Green: '#3BDA50',
  MidGrey: '#2C2C2C',
} as const;

export const LightPalette = {
  type: 'light',
  background: {
    default: BaseColors.White,
    paper: BaseColors.DirtyWhite,
  },
  text: {
    primary: BaseColors.Black,
    secondary: color(BaseColors.Black, 0.7),
    contrast: BaseColors.White,
  },
  gray: {
    3: '#EDEDED',
    4: '#7D7D7D',
  },
  error: {
    main: BaseColors.Red,
    contrastText: BaseColors.White,
  },
} as const;

/** The roles that the screens draw with. There is one theme; it does not follow the phone's dark mode. */
export const Theme = {
  ...LightPalette,
  primary: {
    main: BaseColors.LightBlue,
    contrastText: BaseColors.White,
    gradient: { start: '#64C5E9', end: '#3D8AF5' },
  },
  success: {
    main: BaseColors.Green,
  },
  dark: {
    3: BaseColors.MidGrey,
  },
  borderRadius: 8,
  borderRadiusLarge: 12,
} as const;
