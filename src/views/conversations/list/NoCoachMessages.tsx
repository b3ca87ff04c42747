/*
 * Fills the conversations tab with a heading and an explanation, under the usual title, for staff
 * who may not exchange coach messages.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { TabPageHeader } from '@/components/page/TabPageHeader';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

/** Tells who is nobody's coach how to become one. */
export function NoCoachMessages() {
  return (
    <View style={LayoutStyles.fullflex}>
      <TabPageHeader title={t(texts.messages)} />
      <ScrollView contentContainerStyle={styles.message}>
        <Typography variant="titleblacks" center role="heading">
          {t(texts.reachOutToContacts)}
        </Typography>
        <Typography center style={severalLines}>
          {t(texts.coachRoleNeededForMessages)}
        </Typography>
      </ScrollView>
    </View>
  );
}

/**
 * flexGrow lets the content fill the screen, so that a short text sits in the middle, and still
 * grow beyond it, so that a long text or large type can be scrolled.
 */
const styles = StyleSheet.create({
  message: { flexGrow: 1, justifyContent: 'center', gap: 16, padding: 32 },
});
