/*
 * Presets two form rows for facts about a person, with their labels, limits and choices filled in.
 * Both leave the value to the owner.
 */
import Mars from 'lucide-react-native/icons/mars';
import NonBinary from 'lucide-react-native/icons/non-binary';
import Venus from 'lucide-react-native/icons/venus';

import { texts } from '@/i18n/texts';
import { DateUtils } from '@/services/DateUtils';
import { genderTypes } from '@/services/domain/contacts';
import { t } from '@/services/I18nService';

import { ChoiceRow, type ChoiceRowProps } from './ChoiceRow';
import { DateRow, type DateRowProps } from './DateRow';

/**
 * Months count from 0, so this is 1 January 1900, local time.
 */
const earliestBirth = new Date(1900, 0, 1);

/**
 * The upper limit is made anew at each render, so it doesn't stay at the day the app was started.
 */
export const BirthDateRow = ({
  value,
  ...rowProps
}: Pick<DateRowProps, 'value' | 'error' | 'readOnly' | 'onChange'>) => (
  <DateRow
    {...rowProps}
    spinner
    label={t(texts.dateOfBirth)}
    value={DateUtils.getDateForDatePicker(value)}
    minimumDate={earliestBirth}
    maximumDate={new Date()}
  />
);

/**
 * Looked up by the values of `genderTypes`: a value added there needs an icon here and a `gender_`
 * text.
 */
const genderIcons = { M: Mars, F: Venus, O: NonBinary };

export const GenderRow = (rowProps: Pick<ChoiceRowProps<string>, 'value' | 'readOnly' | 'onChange'>) => (
  <ChoiceRow
    {...rowProps}
    variant="buttons"
    label={t(texts.gender)}
    options={Object.values(genderTypes).map((value) => ({
      value,
      label: t(`gender_${value}`),
      svgIcon: genderIcons[value],
    }))}
  />
);
