import Search from 'lucide-react-native/icons/search';
import type { StyleProp, ViewStyle } from 'react-native';

import { I18nService } from '@/services/I18nService';

import type { InputSize } from './BaseInput';
import { TextField } from './TextField';

export interface SearchBarProps {
  value?: string;
  /** "s" is the lowest bar, 32 points high. */
  size?: InputSize;
  autoFocus?: boolean;
  style?: StyleProp<ViewStyle>;
  onChange?: (text: string) => void;
}

export function SearchBar({ size, onChange, ...fieldProps }: SearchBarProps) {
  return (
    <TextField
      {...fieldProps}
      label={I18nService.t('S63')}
      StartIcon={Search}
      size={size === 's' ? '2xs' : size}
      returnKeyType="search"
      onChangeText={(text) => onChange?.(text)}
    />
  );
}
