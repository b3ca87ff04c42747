import { RefreshControl as PhoneRefreshControl, type RefreshControlProps } from 'react-native';

import { Theme } from '../theme/Theme';

/** Lets a list be pulled down to load it again. */
export function RefreshControl(props: RefreshControlProps) {
  return <PhoneRefreshControl colors={[Theme.primary.main]} tintColor={Theme.primary.main} {...props} />;
}
