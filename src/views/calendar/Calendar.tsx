/*
 * Lays out the calendar tab from top to bottom: header, month bar, one of two date pickers, the
 * line with the selected date, and the pages of days. It holds no state: selection, grid and
 * events come in as props, and a touch goes back out through a callback, after which the parent
 * draws it anew with other values. The permission is checked once, at the top, so the parts below
 * need not ask again.
 */
import List from 'lucide-react-native/icons/list';
import Plus from 'lucide-react-native/icons/plus';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';

import { CircularLoader } from '@/components/status/CircularLoader';
import { TabPageHeader } from '@/components/page/TabPageHeader';
import { Colors } from '@/components/theme/older/Colors';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Text } from '@/components/theme/Text';
import { Theme } from '@/components/theme/Theme';
import { touchAreaAround } from '@/components/touch/touchArea';
import { texts } from '@/i18n/texts';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { TextUtils } from '@/services/TextUtils';

import { CalendarDayView, type CalendarDayViewProps } from './CalendarDayView';
import { CalendarList } from './CalendarList';
import { CalendarStrip } from './CalendarStrip';
import type { DateGrid } from './dateGrid';
import type { CalendarSelection } from './selection';
import { textStyles } from './textStyles';

/**
 * `calendarWidth` is left out because CalendarBody measures the window itself; the parent has no
 * say in it.
 */
interface CalendarProps extends DateGrid, CalendarSelection, Omit<CalendarDayViewProps, 'calendarWidth'> {
  /** The month list takes the place of the week strip. */
  showFullCalendar: boolean;
  /**
   * Shows the small loader beside the date. A pull to refresh is reported separately, through the
   * props of the day view.
   */
  loading: boolean;
  onWeekSelected: (week: number) => void;
  /**
   * Reports the month the list has turned to. The selected day stays where it is.
   */
  onMonthSelected: (month: number) => void;
  onToggleFullCalendar: () => void;
  onAddTask: () => void;
}

/** Whoever may not plan sees the header only. */
export function Calendar({ onAddTask, ...body }: CalendarProps) {
  // Read at each render and not stored, so a changed permission counts from the next render on.
  const mayPlan = PermissionsUtils.userCanManageAppointments();
  const actions = [
    {
      Icon: List,
      accessibilityLabel: t(texts.allActivities),
      handler: () => NavigationService.goToTasksCalendar(),
    },
    { Icon: Plus, accessibilityLabel: t(texts.newActivity), handler: onAddTask },
  ];
  // Without the permission the body is not mounted at all, so neither a picker nor a day page
  // exists.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <TabPageHeader title={t(texts.calendar)} actions={mayPlan ? actions : []} />
      {mayPlan && <CalendarBody {...body} />}
    </View>
  );
}

/**
 * Props that are not named here collect in `dayView` and go on to CalendarDayView as they are. A
 * new prop for the day pages therefore needs no change here, but one meant for the pickers has to
 * be named.
 */
function CalendarBody({
  firstDay,
  months,
  weeks,
  firstSelectableDate,
  lastSelectableDate,
  selectedDate,
  selectedWeek,
  selectedMonth,
  showFullCalendar,
  loading,
  onWeekSelected,
  onMonthSelected,
  onToggleFullCalendar,
  ...dayView
}: Omit<CalendarProps, 'onAddTask'>) {
  // The hook renders again when the window changes, so pickers and pages get the new width
  // together after a rotation.
  const { width: calendarWidth } = useWindowDimensions();
  // Read from `dayView` instead of being taken out of the props, because the pickers and the day
  // pages both need it.
  const { onDaySelected } = dayView;
  // What both pickers share; each adds its own pages, its index and its callback below.
  const picker = {
    calendarWidth,
    selectedDate,
    firstSelectableDate,
    lastSelectableDate,
    onDaySelected,
  };
  // `selectedMonth` counts months from the first selectable date: if that lies in March 2025, an
  // index of 12 names March 2026. The bar thus follows the month being browsed, while the line
  // below names the selected day.
  return (
    <>
      <View style={styles.picker}>
        <MonthBar
          date={I18nService.dateAdd(firstSelectableDate, 'months', selectedMonth)}
          isOpen={showFullCalendar}
          onPress={onToggleFullCalendar}
        />
        {showFullCalendar ? (
          <CalendarList {...picker} {...{ firstDay, months, selectedMonth, onMonthSelected }} />
        ) : (
          <CalendarStrip {...picker} {...{ weeks, selectedWeek, onWeekSelected }} />
        )}
      </View>
      <View style={styles.dateLine}>
        <Text role="heading" style={textStyles.normalBold}>
          {I18nService.formatDate(selectedDate, dateFormats.dateWithMonthName)}
        </Text>
        {loading && <CircularLoader size="xs" />}
      </View>
      <CalendarDayView {...dayView} calendarWidth={calendarWidth} />
    </>
  );
}

/** Names the month and switches between the two pickers. */
function MonthBar({ date, isOpen, onPress }: { date: Date; isOpen: boolean; onPress: () => void }) {
  // The label keeps the month as it was formatted; the capitals are for the eye only.
  const month = I18nService.formatMonth(date);
  return (
    <Pressable
      role="button"
      aria-label={month}
      aria-expanded={isOpen}
      {...touchAreaAround(35)}
      onPress={onPress}
      style={styles.monthBar}
    >
      <Text style={[textStyles.normalBold, styles.symbol]}>{isOpen ? '-' : '+'}</Text>
      <Text style={textStyles.normalBold}>{TextUtils.toUpperCase(month)}</Text>
    </Pressable>
  );
}

/**
 * The bar's height of 35 is the same number that MonthBar passes to `touchAreaAround`, so change
 * both together.
 */
const styles = StyleSheet.create({
  picker: {
    backgroundColor: Colors.headerBackground,
    borderBottomLeftRadius: Theme.borderRadiusLarge,
    borderBottomRightRadius: Theme.borderRadiusLarge,
  },
  monthBar: { flexDirection: 'row', alignItems: 'center', height: 35, paddingHorizontal: 16 },
  symbol: { width: 16 },
  dateLine: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 35,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: Colors.listItemSeparator,
  },
});
