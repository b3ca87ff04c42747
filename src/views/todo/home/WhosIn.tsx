/*
 * Fills the coloured band over the task lists with either the row of contacts or a message that
 * nobody at risk is in. The message depends on isEmpty and not on the number of rows, so no rows
 * before the first answer do not count as nobody. Its wording follows the onlyMine filter.
 */
import { StyleSheet, View } from 'react-native';

import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

import { NobodyAtRisk } from './NobodyAtRisk';
import type { ToDoViewState } from './toDoViewState';
import { WhosInList, type WhosInListProps } from './WhosInList';

/**
 * Takes in the list's props, so that what is left beside preference and isEmpty can be spread into
 * WhosInList.
 */
export interface WhosInProps extends WhosInListProps {
  preference: ToDoViewState;
  /** The last answer held nobody. */
  isEmpty: boolean;
}

/** The band over the home tab's lists. It stays blank as long as nobody knows who is in. */
export function WhosIn({ preference, isEmpty, ...list }: WhosInProps) {
  return (
    <View style={styles.band}>
      {!isEmpty ? (
        <WhosInList {...list} />
      ) : (
        <View style={[LayoutStyles.inline, LayoutStyles.horizontalSpacing, styles.empty]}>
          <NobodyAtRisk />
          <Typography style={styles.emptyText}>
            {t(
              preference.filters.onlyMine
                ? texts.noHighRiskContactsOfYoursInFacility
                : texts.noHighRiskContactsInFacility,
            )}
          </Typography>
        </View>
      )}
    </View>
  );
}

/**
 * The fixed height keeps the task lists below from jumping when the content changes.
 */
const styles = StyleSheet.create({
  band: {
    justifyContent: 'center',
    height: 120,
    backgroundColor: Colors.headerBackground,
    borderBottomLeftRadius: Theme.borderRadiusLarge,
    borderBottomRightRadius: Theme.borderRadiusLarge,
  },
  empty: { gap: 16 },
  emptyText: { flex: 1, lineHeight: 20 },
});
