import Mars from 'lucide-react-native/icons/mars';
import NonBinary from 'lucide-react-native/icons/non-binary';
import Phone from 'lucide-react-native/icons/phone';
import Venus from 'lucide-react-native/icons/venus';
import { StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { Typography } from '@/components/theme/Typography';
import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import { DeviceUtils } from '@/services/DeviceUtils';
import { ContactUtils } from '@/services/domain/ContactUtils';
import { genderTypes } from '@/services/domain/contacts';
import { t } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

import { ChoiceItem } from './ChoiceItem';
import { DateItem } from './DateItem';
import { DataValue, EditDataItem } from './EditDataItem';
import type { ContactDataRecord, LoadedContactData } from './loadContactData';
import { PhonePrefixField } from './PhonePrefixField';
import { TextItem, type TextItemProps } from './TextItem';
import type { ContactForm } from './useContactForm';

const genderTypesIcons = { M: Mars, F: Venus, O: NonBinary };

type TextField = {
  [Name in keyof ContactDataRecord]-?: ContactDataRecord[Name] extends string ? Name : never;
}[keyof ContactDataRecord];

interface PersonalDataRowsProps {
  data: LoadedContactData;
  form: ContactForm;
  /** Where the row of the mobile number begins. */
  onPhoneLayout: (top: number) => void;
}

/** Who the contact is, and how to reach them. */
export function PersonalDataRows({ data, form, onPhoneLayout }: PersonalDataRowsProps) {
  const { fields, editMode, invalidFields, change } = form;
  const { firstName, lastName, email, mobilePhoneNumber, phoneNumber, mobilePhoneNumberPrefixId } = fields;
  const { countries = [], languages = [], timezones = [], measurementSystems = [] } = data.lists;
  const lacksPrefix = invalidFields.includes('mobilePhoneNumberPrefixId');

  const text = (name: TextField, label: TextKey, maxLength: number, props?: Partial<TextItemProps>) => (
    <TextItem
      label={t(label)}
      value={fields[name]}
      editMode={editMode}
      maxLength={maxLength}
      invalid={invalidFields.includes(name)}
      onChange={(typed) => change({ [name]: typed })}
      {...props}
    />
  );
  const call = (number: string | undefined) => (
    <IconButton
      round
      size="2xs"
      color="transparent"
      Icon={Phone}
      accessibilityLabel={t(texts.call)}
      onPress={() => void DeviceUtils.callNumber(number ?? '')}
    />
  );

  return (
    <>
      <View style={[styles.person, editMode && styles.alone]}>
        <UserAvatar
          size={75}
          pictureUrl={data.pictureUrl}
          placeholderText={TextUtils.getUserPicturePlaceholderText(lastName, firstName, email)}
        />
        {!editMode && (
          <Typography variant="titleblacks" role="heading" numberOfLines={3} style={styles.name}>
            {TextUtils.getUserDisplayName(lastName, firstName, email)}
          </Typography>
        )}
      </View>
      {text('notes', texts.notes, 1500, {
        label: undefined,
        placeholder: t(texts.notes),
        severalParagraphs: true,
        autoCorrect: true,
      })}
      {editMode && text('firstName', texts.firstName, 50)}
      {editMode && text('lastName', texts.surname, 50)}
      {text('nickName', texts.nickname, 50)}
      <DateItem
        label={t(texts.dateOfBirth)}
        value={fields.birthDate}
        editMode={editMode}
        onChange={(birthDate) => change({ birthDate })}
      />
      <ChoiceItem
        alwaysShown
        variant="buttons"
        label={t(texts.gender)}
        options={Object.values(genderTypes).map((value) => ({
          value,
          label: t(`gender_${value}`),
          svgIcon: genderTypesIcons[value],
        }))}
        value={fields.gender}
        editMode={editMode}
        onChange={(gender) => change({ gender })}
      />
      {!editMode && (
        <EditDataItem label={TextUtils.capitalize(t(texts.account))}>
          <DataValue text={data.accountUsername || t(texts.inactive)} />
        </EditDataItem>
      )}
      {text('email', texts.email, 100, { keyboardType: 'email-address', autoCapitalize: 'none' })}
      {text('mobilePhoneNumber', texts.mobilePhoneNumber, 50, {
        keyboardType: 'phone-pad',
        invalid: lacksPrefix,
        invalidOnlyLabel: true,
        onLayout: ({ nativeEvent }) => onPhoneLayout(nativeEvent.layout.y),
        StartComponent: (
          <PhonePrefixField
            accessibilityLabel={t(texts.mobilePhoneNumber)}
            prefixCountryId={mobilePhoneNumberPrefixId}
            prefixes={data.phonePrefixes}
            readOnly={!editMode}
            error={lacksPrefix}
            onChange={(countryId) => change({ mobilePhoneNumberPrefixId: countryId })}
          />
        ),
        action: call(
          ContactUtils.stringifyContactPhoneNumber(
            mobilePhoneNumber,
            mobilePhoneNumberPrefixId,
            data.phonePrefixes,
          ),
        ),
      })}
      {text('phoneNumber', texts.phoneNumber, 50, { keyboardType: 'phone-pad', action: call(phoneNumber) })}
      {text('address1', texts.address1, 200)}
      {text('address2', texts.address2, 200)}
      {text('postcode', texts.postcode, 10)}
      {text('city', texts.city, 100)}
      {text('stateProvince', texts.county, 100)}
      <ChoiceItem
        variant="scrollable"
        label={t(texts.country)}
        options={countries.map(({ countryId, name }) => ({ value: countryId, label: name }))}
        value={fields.country}
        editMode={editMode}
        onChange={(country) => change({ country })}
      />
      <ChoiceItem
        variant="scrollable"
        label={t(texts.language)}
        options={languages.map(({ id, name }) => ({ value: id, label: name }))}
        value={fields.language}
        editMode={editMode}
        onChange={(language) => change({ language })}
      />
      <ChoiceItem
        variant="scrollable"
        label={t(texts.timeZone)}
        options={timezones.map(({ timeZoneId, name }) => ({ value: timeZoneId, label: name }))}
        value={fields.timezone}
        editMode={editMode}
        onChange={(timezone) => change({ timezone })}
      />
      <ChoiceItem
        hideSeparator
        variant="buttons"
        label={t(texts.measurementSystem)}
        options={measurementSystems.map(({ measurement, name }) => ({ value: measurement, label: name }))}
        value={fields.measurementSystem}
        editMode={editMode}
        onChange={(measurementSystem) => change({ measurementSystem })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
  alone: { justifyContent: 'center' },
  // Also a name of one long word wraps
  name: { flex: 1, minWidth: 0 },
});
