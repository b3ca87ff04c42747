/*
 * Draws the aspirations of a contact as a stack of bars, then the day of the last update, then a
 * description of each. The list is walked twice in the same order, and the colour of an aspiration
 * links its bar to the dot beside its description. Nothing is loaded or kept here; without
 * aspirations only the line with the date remains.
 */
import { StyleSheet, View } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { Text } from '@/components/theme/Text';
import { FontWeights } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { AspirationMap } from '@/services/domain/contacts';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { readApiDate } from '@/services/repository/apiDates';
import { TextUtils } from '@/services/TextUtils';

import { getBarHeight } from './aspirationBars';
import { Fact, FactsPage } from './FactsPage';

/**
 * The list is optional in AspirationMap, so undefined has to be taken away before the type of one
 * entry can be read.
 */
type Aspiration = NonNullable<AspirationMap['aspirations']>[number];

/** What moves the contact to train, each by its share. */
export function ContactAspirations({
  aspirations = [],
  lastUpdateDate,
}: Pick<AspirationMap, 'aspirations' | 'lastUpdateDate'>) {
  const lastUpdate = readApiDate(lastUpdateDate, dateFormats.apiDateTimeOffset);
  // aspirationType is the key in both lists and must be unique within each. A bar's height depends
  // on its own value and on how many bars share the page. If formatting the date gives an empty
  // result, the text for "none" stands in.
  return (
    <FactsPage title={t(texts.aspirations)}>
      {aspirations.map((aspiration) => (
        <Bar
          key={aspiration.aspirationType}
          aspiration={aspiration}
          height={getBarHeight(aspiration.value, aspirations.length)}
        />
      ))}
      <Fact
        label={t(texts.lastUpdate)}
        value={I18nService.formatDate(lastUpdate, dateFormats.dateWithMonthNameShort) || t(texts.none)}
      />
      {aspirations.map((aspiration) => (
        <Description key={aspiration.aspirationType} aspiration={aspiration} />
      ))}
    </FactsPage>
  );
}

function Bar({ aspiration, height }: { aspiration: Aspiration; height: number }) {
  const { aspirationType, value, htmlColor, htmlFontColor } = aspiration;
  // The height is set on the row alone; both halves stretch to it, as children of a row do by
  // default.
  return (
    <View style={[styles.bar, { height }]}>
      <View style={styles.label}>
        <Text style={[styles.barText, { color: Colors.white }]}>{aspirationType}</Text>
      </View>
      <View style={[styles.value, { backgroundColor: htmlColor }]}>
        <Text style={[styles.barText, { color: htmlFontColor }]}>{`${value}%`}</Text>
      </View>
    </View>
  );
}

/**
 * The name serves twice: in capitals as the heading, and unchanged as the end of the text key. A
 * name "x" looks up "aspirationsdesc_x", so each new name needs a text of its own.
 */
function Description({ aspiration: { name, htmlColor } }: { aspiration: Aspiration }) {
  return (
    <View style={styles.description}>
      <View style={styles.nameLine}>
        <View style={[styles.dot, { backgroundColor: htmlColor }]} />
        <Text style={styles.name}>{TextUtils.toUpperCase(name)}</Text>
      </View>
      <Text style={styles.text}>{t(`aspirationsdesc_${name}`)}</Text>
    </View>
  );
}

/**
 * The label takes 60% and the value 40%, which together fill the row; change them as a pair. The
 * line under a bar belongs to the label only, so the coloured half runs on without a break.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row' },
  label: {
    width: '60%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.primary,
    borderBottomWidth: 1,
    borderBottomColor: Colors.aspirationRowBorder,
  },
  value: { width: '40%', alignItems: 'center', justifyContent: 'center' },
  barText: { fontSize: 15, fontWeight: FontWeights.Bold },
  description: { paddingHorizontal: 15, marginBottom: 20, gap: 6 },
  nameLine: { ...CommonStyles.inline, gap: 8 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  name: { fontSize: 13, fontWeight: FontWeights.Bold, color: Colors.primary },
  text: { fontSize: 15, lineHeight: 21, color: Colors.primary },
});
