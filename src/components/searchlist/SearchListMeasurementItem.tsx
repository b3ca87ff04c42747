/*
 * Draws a row of height 56 with an icon beside a name, by default a ruler and an empty text.
 */
import { Icon, type IconType } from '../pictures/Icon';
import { SearchListItemLayout } from './SearchListItemLayout';

export interface SearchListMeasurementItemProps {
  name?: string;
  icon?: IconType;
}

export function SearchListMeasurementItem({ name = '', icon = 'ruler' }: SearchListMeasurementItemProps) {
  return <SearchListItemLayout height={56} leading={<Icon type={icon} />} text={name} />;
}
