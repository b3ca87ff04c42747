import EditIcon from 'lucide-react-native/icons/pencil';
import Check from 'lucide-react-native/icons/check';
import X from 'lucide-react-native/icons/x';
import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { RefreshControl } from '@/components/lists/RefreshControl';
import { Header } from '@/components/page/Header';
import { CircularLoader } from '@/components/status/CircularLoader';
import { CommonStyles } from '@/components/theme/CommonStyles';
import { keyboardAwareProps } from '@/components/theme/keyboardAwareProps';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { SafeAreaMetrics } from '@/components/theme/metrics';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { ConsentSections } from './ConsentSections';
import type { LoadedContactData } from './loadContactData';
import { PersonalDataRows } from './PersonalDataRows';
import type { ContactForm } from './useContactForm';

export interface ContactDataProps {
  data: LoadedContactData;
  form: ContactForm;
  refreshing: boolean;
  onRefresh: () => void;
}

export function ContactData({ data, form, refreshing, onRefresh }: ContactDataProps) {
  const { editMode, saving } = form;
  const close = {
    id: 'close',
    Icon: X,
    accessibilityLabel: t(texts.close),
    disabled: saving,
    handler: form.close,
  };
  const action = editMode
    ? { id: 'save', Icon: Check, accessibilityLabel: t(texts.save), handler: () => void form.save() }
    : { id: 'edit', Icon: EditIcon, accessibilityLabel: t(texts.edit), handler: form.edit };

  const scroll = useRef<ScrollView>(null);
  const phoneTop = useRef(0);
  const lacksPrefix = form.invalidFields.includes('mobilePhoneNumberPrefixId');
  const showPhone = () => scroll.current?.scrollTo({ y: phoneTop.current, animated: true });
  // With every change, until a prefix is chosen
  useEffect(() => {
    if (lacksPrefix) showPhone();
  });

  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header
        title={t(texts.personalData)}
        showBackButton={!editMode}
        leftActions={[close]}
        actions={saving ? [] : [action]}
      />
      {saving ? (
        <View style={CommonStyles.fullPageLoaderContainer}>
          <CircularLoader />
        </View>
      ) : (
        <ScrollView
          ref={scroll}
          {...keyboardAwareProps}
          refreshControl={
            editMode ? undefined : <RefreshControl refreshing={refreshing} onRefresh={onRefresh} />
          }
          contentContainerStyle={styles.content}
        >
          <PersonalDataRows
            data={data}
            form={form}
            onPhoneLayout={(top) => {
              phoneTop.current = top;
              if (lacksPrefix) showPhone();
            }}
          />
          <ConsentSections data={data} form={form} />
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: 32 + SafeAreaMetrics.safeAreaBottomHeight },
});
