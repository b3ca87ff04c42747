/*
 * Draws a row with a clipboard icon beside the name; memo spares it a redraw by its parent while
 * the name stays the same.
 */
import ClipboardCheck from 'lucide-react-native/icons/clipboard-check';
import { memo } from 'react';

import { SearchListItemLayout } from './SearchListItemLayout';
import { Theme } from '../theme/Theme';

export const SearchListPhysicalActivityTestItem = memo(function SearchListPhysicalActivityTestItem({
  name,
}: {
  name: string;
}) {
  return (
    <SearchListItemLayout
      height={56}
      leading={<ClipboardCheck size={30} color={Theme.text.primary} />}
      text={name}
    />
  );
});
