import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import { memo } from 'react';

import { SvgIcon } from '@/components/pictures/SvgIcon';
import { SearchListItemLayout } from '@/components/searchlist/SearchListItemLayout';
import { Colors } from '@/components/theme/older/Colors';
import { Theme } from '@/components/theme/Theme';

export const SearchListWhoCanBookItem = memo(function SearchListWhoCanBookItem({ name }: { name: string }) {
  return (
    <SearchListItemLayout
      height={56}
      leading={
        <SvgIcon
          icon={CalendarCheck}
          variant="rounded"
          size="m"
          color={Theme.text.primary}
          background={Colors.pictureBackground}
        />
      }
      text={name}
    />
  );
});
