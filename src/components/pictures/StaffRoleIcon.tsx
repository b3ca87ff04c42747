import IdCardLanyard from 'lucide-react-native/icons/id-card-lanyard';

import { SvgIcon, type SvgIconProps } from './SvgIcon';
import { Colors } from '../theme/older/Colors';
import { Theme } from '../theme/Theme';

/** Stands for a role, or for people of another kind, where a staff member's picture would stand. */
export function StaffRoleIcon({ icon = IdCardLanyard }: Partial<Pick<SvgIconProps, 'icon'>>) {
  return (
    <SvgIcon
      icon={icon}
      variant="rounded"
      size="m"
      color={Theme.text.primary}
      background={Colors.pictureBackground}
    />
  );
}
