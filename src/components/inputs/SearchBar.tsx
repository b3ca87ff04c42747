/*
 * Turns the text field into a search input with a fixed label, icon and return key, and reports
 * both typing and clearing through one callback that gets only the text.
 */
import Search from 'lucide-react-native/icons/search';
import type { StyleProp, ViewStyle } from 'react-native';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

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

/**
 * An omitted size is passed on as undefined, so the default of the text field applies.
 */
export function SearchBar({ size, onChange, ...fieldProps }: SearchBarProps) {
  return (
    <TextField
      {...fieldProps}
      label={t(texts.search)}
      StartIcon={Search}
      size={size === 's' ? '2xs' : size}
      returnKeyType="search"
      onChangeText={(text) => onChange?.(text)}
    />
  );
}
