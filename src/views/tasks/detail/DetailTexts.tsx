/*
 * Draws the written parts of an activity's page: the reminder, the instructions, the notes and the
 * extra data from the platform. Both exported components read a ShownActivity and pass their texts
 * to one shared section, which sets a divider below itself. The extra data follows as rows of
 * label and value, with dividers only between them.
 */
import ReminderIcon from 'lucide-react-native/icons/bell';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Divider } from '@/components/page/Divider';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

import type { ShownActivity } from './ShownActivity';

export function ReminderSection({ activity: { sendReminder, reminderNotes } }: { activity: ShownActivity }) {
  if (!sendReminder) return null;
  return (
    <TextSection
      title={t(texts.reminder)}
      text={reminderNotes}
      icon={<ReminderIcon size={20} color={Theme.text.primary} />}
    />
  );
}

/** What was written down, and what the platform adds. */
export function DetailTexts({
  activity: { instructions, notes, extendedData = {} },
}: {
  activity: ShownActivity;
}) {
  // The double negation matters: an empty text would otherwise be the result itself, and React
  // Native refuses strings outside a Text. Without extendedData the default gives no rows; null
  // would not take that default.
  return (
    <>
      {!!instructions?.trim() && <TextSection title={t(texts.instructions)} text={instructions} />}
      {!!notes?.trim() && <TextSection title={t(texts.notes)} text={notes} />}
      {Object.entries(extendedData).map(([label, value], index) => (
        <View key={label}>
          {index > 0 && <Divider />}
          <View style={styles.data}>
            <Typography variant="subtitles" style={styles.label}>
              {TextUtils.capitalize(label)}
            </Typography>
            <Typography style={[severalLines, styles.value]}>{value}</Typography>
          </View>
        </View>
      ))}
    </>
  );
}

/**
 * The heading stays when the text is missing or blank, because a reminder can be set without
 * notes.
 */
function TextSection({ title, text, icon }: { title: string; text?: string; icon?: ReactNode }) {
  return (
    <>
      <View style={styles.section}>
        <View style={styles.title}>
          <Typography role="heading" variant="subtitles" uppercase>
            {title}
          </Typography>
          {icon}
        </View>
        {!!text?.trim() && <Typography style={severalLines}>{text}</Typography>}
      </View>
      <Divider />
    </>
  );
}

/**
 * The label takes the free width and so pushes the value to the right edge; both may shrink, so
 * that long ones wrap.
 */
const styles = StyleSheet.create({
  section: { gap: 8, padding: 16 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  data: { flexDirection: 'row', gap: 16, paddingHorizontal: 16, paddingVertical: 12 },
  label: { flexGrow: 1, flexShrink: 1 },
  value: { flexShrink: 1, textAlign: 'right' },
});
