/*
 * Draws the form for replacing an expired password: the current one, the new one and its
 * repetition. One table describes the fields, and the form keeps what is typed in a single object
 * under the same names. The keyboard's key leads from field to field and submits from the last
 * one, just as the button does. Nothing is checked here; the passwords go to the owner of the form
 * as typed.
 */
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';

import { Page } from '@/components/page/Page';
import { Colors } from '@/components/theme/older/Colors';
import { Text, type TextInput } from '@/components/theme/Text';
import { FieldScroll } from '@/device/keyboard';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { DarkButton } from './DarkButton';
import { LineInput } from './LineInput';

export interface NewPassword {
  currentPassword: string;
  newPassword: string;
  newPasswordConfirm: string;
}

/**
 * While loading is true the fields are read-only and the button shows that it is submitting, but
 * what has been typed stays.
 */
export interface ChangePasswordProps {
  loading: boolean;
  onSubmitNewPassword: (passwords: NewPassword) => void;
}

/**
 * The order here is the order on the screen and of the keyboard's next key. Each name has to be a
 * key of NewPassword, because it picks the value to show and to change. The label is translated
 * while rendering; the other properties go to the input as they are.
 */
const fields = [
  {
    name: 'currentPassword',
    label: texts.currentPassword,
    autoComplete: 'current-password',
    textContentType: 'password',
  },
  {
    name: 'newPassword',
    label: texts.newPassword,
    autoComplete: 'new-password',
    textContentType: 'newPassword',
  },
  {
    name: 'newPasswordConfirm',
    label: texts.confirmPassword,
    autoComplete: 'new-password',
    textContentType: 'newPassword',
  },
] as const;

export function ChangePassword({ loading, onSubmitNewPassword }: ChangePasswordProps) {
  const [passwords, setPasswords] = useState<NewPassword>({
    currentPassword: '',
    newPassword: '',
    newPasswordConfirm: '',
  });
  // Holds the inputs by their position in the table, so that field 0 can focus field 1, and 1 can
  // focus 2.
  const inputs = useRef<(TextInput | null)[]>([]);

  function submit(): void {
    Keyboard.dismiss();
    onSubmitNewPassword(passwords);
  }

  return (
    <Page title={t(texts.changePassword)}>
      <FieldScroll contentContainerStyle={styles.content}>
        <Text style={styles.prompt}>{t(texts.passwordExpiredEnterNew)}</Text>
        {fields.map(({ name, label, ...inputProps }, index) => {
          // Only the last field closes the keyboard and submits; the others keep it up, so that it
          // does not flicker while the focus moves on.
          const isLast = index === fields.length - 1;
          return (
            <LineInput
              key={name}
              {...inputProps}
              ref={(input) => {
                // Null arrives here when an input goes away, which is why the focus call allows
                // for it. The braces keep the callback from returning the assigned value.
                inputs.current[index] = input;
              }}
              placeholder={t(label)}
              value={passwords[name]}
              onChangeText={(text) => setPasswords((typed) => ({ ...typed, [name]: text }))}
              readOnly={loading}
              secureTextEntry
              autoFocus={index === 0}
              returnKeyType={isLast ? 'done' : 'next'}
              submitBehavior={isLast ? 'blurAndSubmit' : 'submit'}
              onSubmitEditing={isLast ? submit : () => inputs.current[index + 1]?.focus()}
            />
          );
        })}
        <Text style={styles.rule}>{t(texts.passwordRules)}</Text>
        <DarkButton text={t(texts.changePasswordAndLogin)} submitting={loading} onPress={submit} />
      </FieldScroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 16, paddingVertical: 24, gap: 15 },
  prompt: { fontSize: 15, lineHeight: 21, color: Colors.primary },
  rule: { fontSize: 12, lineHeight: 17, fontWeight: '700', color: Colors.secondary, marginVertical: 10 },
});
