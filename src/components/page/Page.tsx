import type { ReactNode } from 'react';
import { View } from 'react-native';

import { LayoutStyles } from '../theme/LayoutStyles';
import { Header, type HeaderProps } from './Header';

/** A screen: the way back, and whatever stands under it. */
export const Page = ({ children, ...header }: HeaderProps & { children: ReactNode }) => (
  <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
    <Header showBackButton {...header} />
    {children}
  </View>
);
