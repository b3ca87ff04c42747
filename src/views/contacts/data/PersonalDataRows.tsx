/*
 * Lays out the contact's own data in sections, from picture and notes to contact details, address
 * and preferences. Small helpers inside the component build the rows from the form's fields: they
 * decide whether a row is seen, mark it when invalid and send what is typed back through the
 * form's change. The same rows serve reading and editing, so edit mode mainly switches off
 * readOnly and brings out the empty ones.
 */
import Phone from 'lucide-react-native/icons/phone';
import { StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { ChoiceRow } from '@/components/forms/ChoiceRow';
import { FormRow } from '@/components/forms/FormRow';
import { FormSection } from '@/components/forms/FormSection';
import { BirthDateRow, GenderRow } from '@/components/forms/PersonRows';
import { TextRow, type TextRowProps } from '@/components/forms/TextRow';
import type { SelectableValue } from '@/components/inputs/SelectableValue';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { Typography } from '@/components/theme/Typography';
import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import { DeviceUtils } from '@/services/DeviceUtils';
import { ContactUtils } from '@/services/domain/ContactUtils';
import { toPerson } from '@/services/domain/person';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { readApiDate } from '@/services/repository/apiDates';
import { TextUtils } from '@/services/TextUtils';

import type { ContactDataRecord, LoadedContactData } from './loadContactData';
import { PhonePrefixField } from './PhonePrefixField';
import type { ContactForm } from './useContactForm';

/**
 * The names of the fields that are plain strings. One whose type also allows undefined drops out,
 * and "-?" keeps undefined itself out of the resulting union.
 */
type TextField = {
  [Name in keyof ContactDataRecord]-?: ContactDataRecord[Name] extends string ? Name : never;
}[keyof ContactDataRecord];
type ChoiceField = 'country' | 'language' | 'timezone' | 'measurementSystem';
/**
 * A row can leave out everything but onChange, as the helpers below fill in label, value and
 * length.
 */
type RowProps = Pick<TextRowProps, 'onChange'> & Partial<TextRowProps>;

/** Who the contact is, and how to reach them. What is empty and can't be changed is left out. */
export function PersonalDataRows({ data, form }: { data: LoadedContactData; form: ContactForm }) {
  const { fields, editMode, invalidFields, change } = form;
  const { firstName, lastName, phoneNumber, measurementSystem } = fields;
  // A pair of country id and number, in this order. Both handlers of the mobile row build the
  // whole pair anew, so that changing one half keeps the other.
  const [prefixCountryId, mobileNumber] = fields.mobilePhone;
  // A list that wasn't loaded counts as empty; its choice then finds no match and is left out
  // while reading.
  const { countries = [], languages = [], timezones = [], measurementSystems = [] } = data.lists;
  // Marks both the row and the prefix inside it, as an invalid mobile number here means that its
  // prefix is missing.
  const lacksPrefix = invalidFields.includes('mobilePhone');
  // Decides which button is marked: the contact's own system if it is listed, otherwise the first
  // of the list, or none if the list is empty. This affects the display alone; the field changes
  // only when a button is pressed.
  const isKnownSystem = measurementSystems.some(({ measurement }) => measurement === measurementSystem);
  const person = toPerson({ ...fields, pictureUrl: data.pictureUrl });
  // Read once for two uses: without a date the row is left out while reading, and with one it is
  // the row's value.
  const birthDate = readApiDate(fields.birthDate, dateFormats.apiDate);

  // The props are spread last and so win over what is set before them. The notes rely on this to
  // remove their label.
  const row = (label: TextKey, value: string, maxLength: number, props: RowProps) =>
    (editMode || !!value) && (
      <TextRow label={t(label)} value={value} readOnly={!editMode} maxLength={maxLength} {...props} />
    );
  // Ties a row to one field by its name, which gives it the value, the error mark and the key of
  // the change.
  const text = (name: TextField, label: TextKey, maxLength: number, props?: Partial<RowProps>) =>
    row(label, fields[name], maxLength, {
      error: invalidFields.includes(name),
      // Hands on just the field that was typed in, under its own name: typing in the city row
      // gives { city: typed }.
      onChange: (typed) => change({ [name]: typed }),
      ...props,
    });
  // While reading, the row is seen only if the value is among the options, as a bare id without a
  // name would tell the reader nothing. While editing it is there even with no value, so that one
  // can be chosen.
  const choice = (
    name: ChoiceField,
    label: TextKey,
    options: SelectableValue<string>[],
    { shown = fields[name], areFew = false } = {},
  ) =>
    (editMode || options.some(({ value }) => value === shown)) && (
      <ChoiceRow
        variant={areFew ? 'buttons' : 'scrollable'}
        label={t(label)}
        options={options}
        value={shown}
        readOnly={!editMode}
        onChange={(value) => change({ [name]: value })}
      />
    );
  // Gives false while editing, so no button is drawn then. An empty number needs no check of its
  // own: while reading, the row helper leaves out the whole line, and the button with it.
  const call = (number?: string) =>
    !editMode && (
      <IconButton
        round
        size="2xs"
        color="transparent"
        Icon={Phone}
        accessibilityLabel={t(texts.call)}
        onPress={() => void DeviceUtils.callNumber(number ?? '')}
      />
    );

  // First and last name have rows only while editing, because otherwise they stand beside the
  // picture. That heading needs both names; if one is empty it isn't drawn. The account is the
  // opposite case: it can't be changed here, so its row is there only for reading.
  return (
    <>
      <View style={[styles.person, editMode && styles.alone]}>
        <UserAvatar size={75} person={person} />
        {!editMode && !!firstName && !!lastName && (
          <Typography variant="titleblacks" style={styles.name}>
            {person.name}
          </Typography>
        )}
      </View>
      <FormSection>
        {text('notes', texts.notes, 1500, {
          label: undefined,
          placeholder: t(texts.notes),
          severalParagraphs: true,
          autoCorrect: true,
        })}
      </FormSection>
      <FormSection>
        {editMode && text('firstName', texts.firstName, 50)}
        {editMode && text('lastName', texts.surname, 50)}
        {text('nickName', texts.nickname, 50)}
        {(editMode || !!birthDate) && (
          <BirthDateRow
            value={birthDate}
            readOnly={!editMode}
            onChange={(day) => change({ birthDate: I18nService.formatDate(day, dateFormats.apiDate) })}
          />
        )}
        <GenderRow value={fields.gender} readOnly={!editMode} onChange={(gender) => change({ gender })} />
        {!editMode && (
          <FormRow
            label={TextUtils.capitalize(t(texts.account))}
            value={data.accountUsername || t(texts.inactive)}
          />
        )}
      </FormSection>
      <FormSection>
        {text('email', texts.email, 100, { keyboardType: 'email-address', autoCapitalize: 'none' })}
        {row(texts.mobilePhoneNumber, mobileNumber, 50, {
          keyboardType: 'phone-pad',
          error: lacksPrefix,
          prefix: (
            <PhonePrefixField
              accessibilityLabel={t(texts.mobilePhoneNumber)}
              prefixCountryId={prefixCountryId}
              prefixes={data.phonePrefixes}
              readOnly={!editMode}
              error={lacksPrefix}
              onChange={(countryId) => change({ mobilePhone: [countryId, mobileNumber] })}
            />
          ),
          controls: call(
            ContactUtils.stringifyContactPhoneNumber(mobileNumber, prefixCountryId, data.phonePrefixes),
          ),
          // Keeps the chosen country while the number is typed.
          onChange: (typed) => change({ mobilePhone: [prefixCountryId, typed] }),
        })}
        {text('phoneNumber', texts.phoneNumber, 50, {
          keyboardType: 'phone-pad',
          controls: call(phoneNumber),
        })}
      </FormSection>
      <FormSection>
        {text('address1', texts.address1, 200)}
        {text('address2', texts.address2, 200)}
        {text('postcode', texts.postcode, 10)}
        {text('city', texts.city, 100)}
        {text('stateProvince', texts.county, 100)}
        {choice(
          'country',
          texts.country,
          countries.map(({ countryId, name }) => ({ value: countryId, label: name })),
        )}
      </FormSection>
      <FormSection>
        {choice(
          'language',
          texts.language,
          languages.map(({ id, name }) => ({ value: id, label: name })),
        )}
        {choice(
          'timezone',
          texts.timeZone,
          timezones.map(({ timeZoneId, name }) => ({ value: timeZoneId, label: name })),
        )}
        {choice(
          'measurementSystem',
          texts.measurementSystem,
          measurementSystems.map(({ measurement, name }) => ({ value: measurement, label: name })),
          // An unknown one stays until another is chosen
          { shown: isKnownSystem ? measurementSystem : measurementSystems[0]?.measurement, areFew: true },
        )}
      </FormSection>
    </>
  );
}

/**
 * While editing, the picture has no name beside it and is centred by "alone".
 */
const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
  alone: { justifyContent: 'center' },
  // Lets a name of one long word wrap
  name: { flex: 1, minWidth: 0 },
});
