import IdCardLanyard from 'lucide-react-native/icons/id-card-lanyard';

import { SvgIcon } from './SvgIcon';
import { Colors } from '../theme/older/Colors';
import { Theme } from '../theme/Theme';

/** Stands for a role where a staff member's picture would stand. */
export function StaffRoleIcon() {
  return (
    <SvgIcon
      icon={IdCardLanyard}
      variant="rounded"
      size="m"
      color={Theme.text.primary}
      background={Colors.pictureBackground}
    />
  );
}
