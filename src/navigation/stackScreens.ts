import type { ParamListBase } from '@react-navigation/native';
import type { ComponentType } from 'react';

import type { Screens } from './screens';

/** A table of screens as the list that a navigator is filled from. */
export function stackScreens<Routes extends ParamListBase>(screens: Screens<Routes>) {
  return Object.entries(screens).map(([name, component]) => ({
    name: name as keyof Routes & string,
    component: component as ComponentType,
  }));
}
