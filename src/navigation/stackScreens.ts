import type { ParamListBase } from '@react-navigation/native';
import type { ComponentType } from 'react';

import type { ScreenProps } from '@/services/navigation/routes';

/** Which screen shows under which route. */
export type Screens<Routes extends ParamListBase> = {
  [Name in keyof Routes]: ComponentType<ScreenProps<Routes, Name>>;
};

/** The list that a navigator is filled from. */
export function stackScreens<Routes extends ParamListBase>(screens: Screens<Routes>) {
  return Object.entries(screens).map(([name, component]) => ({
    name: name as keyof Routes & string,
    component: component as ComponentType,
  }));
}
