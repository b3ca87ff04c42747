/*
 * Shows the prefix of the chosen country and, unless it is read-only, opens a menu of countries
 * when pressed. The choice is kept by the parent, which gets it through onChange; only the menu's
 * open state lives here.
 */
import { useState } from 'react';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { MultipleChoiceMenu } from '@/components/menus/MultipleChoiceMenu';
import { touchAreaAround } from '@/components/touch/touchArea';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import type { Country } from '@/services/domain/lists';

interface PhonePrefixFieldProps {
  prefixCountryId?: string;
  prefixes: Country[];
  readOnly: boolean;
  error: boolean;
  accessibilityLabel: string;
  /**
   * Gets the country and not its prefix, since a prefix can belong to several countries, as +1
   * does to the United States and Canada.
   */
  onChange: (countryId: string) => void;
}

/** The international prefix before a phone number, chosen by its country. */
export function PhonePrefixField({
  prefixCountryId,
  prefixes,
  readOnly,
  error,
  accessibilityLabel,
  onChange,
}: PhonePrefixFieldProps) {
  const [open, setOpen] = useState(false);
  // The dash stands for no choice, for a country that isn't in the list and for one without a
  // prefix.
  const prefix = prefixes.find(({ countryId }) => countryId === prefixCountryId)?.phonePrefix ?? '—';
  const text = (
    <Typography style={{ color: error ? Theme.error.main : Theme.primary.main }}>{prefix}</Typography>
  );

  // Comes after useState, so the hooks stay the same when the form changes between reading and
  // editing.
  if (readOnly) return text;
  return (
    <>
      <ButtonBase
        accessibilityLabel={`${accessibilityLabel}, ${prefix}`}
        {...touchAreaAround(16)}
        onPress={() => setOpen(true)}
      >
        {text}
      </ButtonBase>
      <MultipleChoiceMenu
        open={open}
        variant="scrollable"
        items={prefixes.map(({ countryId, name, phonePrefix }) => ({
          value: countryId,
          label: `${name} ${phonePrefix}`,
        }))}
        value={prefixCountryId}
        onClose={() => setOpen(false)}
        onChange={onChange}
      />
    </>
  );
}
