/*
 * Draws the sign-in form: the word mark, the fields for email and password, and a round button to
 * go on. What is typed lives here until it is submitted from the button or the keyboard, and then
 * goes to the owner of the form as it is. While the owner reports loading, the fields take no
 * typing and a spinner replaces the button.
 */
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';

import { WordMark } from '@/assets/images/WordMark';
import { CircularLoader } from '@/components/status/CircularLoader';
import { IconButton } from '@/components/buttons/IconButton';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutMetrics } from '@/components/theme/metrics';
import { type TextInput } from '@/components/theme/Text';
import { headingLevel } from '@/components/theme/Typography';
import { FieldScroll } from '@/device/keyboard';
import { texts } from '@/i18n/texts';
import { ConfigurationService } from '@/services/ConfigurationService';
import { t } from '@/services/I18nService';

import { LineInput } from './LineInput';

export interface Credentials {
  username: string;
  password: string;
}

/**
 * The fields read typed when the form is mounted; a later change of it does not reach them.
 */
export interface LoginProps {
  /** What the fields start with; else with the build's own account, if it has one. */
  typed?: Credentials;
  loading: boolean;
  onSubmitCredentials: (credentials: Credentials) => void;
}

export function Login({ typed, loading, onSubmitCredentials }: LoginProps) {
  const { defaultAccountUsername = '', defaultAccountPassword = '' } = ConfigurationService;
  // Only a missing value falls back to the build's account: a username that was handed over empty
  // stays empty.
  const [username, setUsername] = useState(typed?.username ?? defaultAccountUsername);
  const [password, setPassword] = useState(typed?.password ?? defaultAccountPassword);
  // Lets the keyboard's next key in the email field move on to the password.
  const passwordInput = useRef<TextInput>(null);
  // Low phones have less air above the form, so that all of it shows with the keyboard up.
  const air = Math.max(32, useWindowDimensions().height / 3 - 170);

  // Shared by the button and the password field's done key, so both close the keyboard before the
  // credentials go out.
  function submit(): void {
    Keyboard.dismiss();
    onSubmitCredentials({ username, password });
  }

  // The air is added to the safe area at the top. A window 844 high gets 844 / 3 - 170, about 111;
  // one of 568 would get about 19 and is held at 32, as is any below 606.
  return (
    <FieldScroll
      bounces={false}
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingTop: LayoutMetrics.safeAreaTopHeight + air }]}
    >
      <View role="heading" {...headingLevel} style={styles.wordMark}>
        <WordMark width={200} />
      </View>
      <LineInput
        placeholder={t(texts.email)}
        value={username}
        onChangeText={setUsername}
        readOnly={loading}
        keyboardType="email-address"
        autoComplete="username"
        textContentType="username"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => passwordInput.current?.focus()}
      />
      <LineInput
        ref={passwordInput}
        placeholder={t(texts.password)}
        value={password}
        onChangeText={setPassword}
        readOnly={loading}
        secureTextEntry
        autoComplete="current-password"
        textContentType="password"
        returnKeyType="done"
        onSubmitEditing={submit}
      />
      <View style={styles.submit}>
        {loading ? (
          <CircularLoader />
        ) : (
          <IconButton
            round
            size="m"
            Icon={ArrowRight}
            accessibilityLabel={t(texts.continue)}
            onPress={submit}
          />
        )}
      </View>
    </FieldScroll>
  );
}

/**
 * The submit box has a fixed height, so nothing moves when the button and the spinner trade
 * places.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.viewBackground },
  content: { paddingHorizontal: 32, paddingBottom: 32, gap: 15 },
  wordMark: { alignItems: 'center', marginBottom: 48 },
  submit: { height: 56, alignItems: 'center', justifyContent: 'center', marginTop: 24 },
});
