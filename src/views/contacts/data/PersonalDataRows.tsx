import Mars from 'lucide-react-native/icons/mars';
import NonBinary from 'lucide-react-native/icons/non-binary';
import Phone from 'lucide-react-native/icons/phone';
import Venus from 'lucide-react-native/icons/venus';
import { StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/buttons/IconButton';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { Typography } from '@/components/theme/Typography';
import type { TextKey } from '@/i18n/TextKey';
import { DeviceUtils } from '@/services/DeviceUtils';
import { ContactUtils } from '@/services/domain/ContactUtils';
import { genderTypes } from '@/services/domain/contacts';
import { I18nService } from '@/services/I18nService';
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
      label={I18nService.t(label)}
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
      accessibilityLabel={I18nService.t('a11y_call')}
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
      {text('notes', 'S106', 1500, {
        label: undefined,
        placeholder: I18nService.t('S106'),
        severalParagraphs: true,
        autoCorrect: true,
      })}
      {editMode && text('firstName', 'S276', 50)}
      {editMode && text('lastName', 'S277', 50)}
      {text('nickName', 'S287', 50)}
      <DateItem
        label={I18nService.t('S274')}
        value={fields.birthDate}
        editMode={editMode}
        onChange={(birthDate) => change({ birthDate })}
      />
      <ChoiceItem
        alwaysShown
        variant="buttons"
        label={I18nService.t('S246')}
        options={Object.values(genderTypes).map((value) => ({
          value,
          label: I18nService.t(`gender_${value}`),
          svgIcon: genderTypesIcons[value],
        }))}
        value={fields.gender}
        editMode={editMode}
        onChange={(gender) => change({ gender })}
      />
      {!editMode && (
        <EditDataItem label={TextUtils.capitalize(I18nService.t('S291'))}>
          <DataValue text={data.accountUsername || I18nService.t('S304')} />
        </EditDataItem>
      )}
      {text('email', 'S1', 100, { keyboardType: 'email-address', autoCapitalize: 'none' })}
      {text('mobilePhoneNumber', 'S298', 50, {
        keyboardType: 'phone-pad',
        invalid: lacksPrefix,
        invalidOnlyLabel: true,
        onLayout: ({ nativeEvent }) => onPhoneLayout(nativeEvent.layout.y),
        StartComponent: (
          <PhonePrefixField
            accessibilityLabel={I18nService.t('S298')}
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
      {text('phoneNumber', 'S299', 50, { keyboardType: 'phone-pad', action: call(phoneNumber) })}
      {text('address1', 'S292', 200)}
      {text('address2', 'S293', 200)}
      {text('postcode', 'S294', 10)}
      {text('city', 'S295', 100)}
      {text('stateProvince', 'S296', 100)}
      <ChoiceItem
        variant="scrollable"
        label={I18nService.t('S297')}
        options={countries.map(({ countryId, name }) => ({ value: countryId, label: name }))}
        value={fields.country}
        editMode={editMode}
        onChange={(country) => change({ country })}
      />
      <ChoiceItem
        variant="scrollable"
        label={I18nService.t('S288')}
        options={languages.map(({ id, name }) => ({ value: id, label: name }))}
        value={fields.language}
        editMode={editMode}
        onChange={(language) => change({ language })}
      />
      <ChoiceItem
        variant="scrollable"
        label={I18nService.t('S289')}
        options={timezones.map(({ timeZoneId, name }) => ({ value: timeZoneId, label: name }))}
        value={fields.timezone}
        editMode={editMode}
        onChange={(timezone) => change({ timezone })}
      />
      <ChoiceItem
        hideSeparator
        variant="buttons"
        label={I18nService.t('S290')}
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
