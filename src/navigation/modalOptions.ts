import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';

import { Theme } from '@/components/theme/Theme';

const cornerRadius = Theme.borderRadius + 4;

/** The card of every screen that slides up over the others. */
export const modalOptions: NativeStackNavigationOptions = {
  headerShown: false,
  contentStyle: {
    borderTopLeftRadius: cornerRadius,
    borderTopRightRadius: cornerRadius,
    backgroundColor: Theme.background.default,
  },
};
