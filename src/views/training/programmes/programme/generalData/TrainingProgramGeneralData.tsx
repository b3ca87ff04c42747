/*
 * Shows the general data of a programme as a form whose values live with the caller. The editable
 * rows read from `fields` and report a partial change through `onChange`, and they show the new
 * value only when it comes back in `fields`. `programme` supplies what is not edited here, such as
 * the author and the dates, and helps to work out the expiry. Title, goal and expiry follow the
 * draft before it is saved.
 */
import Check from 'lucide-react-native/icons/check';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Info from 'lucide-react-native/icons/info';
import { Keyboard, StyleSheet, View } from 'react-native';

import { ChoiceRow } from '@/components/forms/ChoiceRow';
import { FormRow } from '@/components/forms/FormRow';
import { FormScroll } from '@/components/forms/FormScroll';
import { FormSection } from '@/components/forms/FormSection';
import { NumberRow } from '@/components/forms/NumberRow';
import { TextRow } from '@/components/forms/TextRow';
import { FilterMenu } from '@/components/menus/FilterMenu';
import type { FiltersOptions } from '@/components/menus/filterOptions';
import { Header } from '@/components/page/Header';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import { dateFormats, I18nService, t } from '@/services/I18nService';

import { getSpecificGoalLabel } from '../../goals';
import { ProgrammeSettings } from '../../ProgrammeSettings';
import { type GeneralData, getExpiry, getRotations } from './generalData';

export interface TrainingProgramGeneralDataProps {
  programme: TrainingProgram;
  /** None while they are on their way, or where they could not be had. */
  goals?: FiltersOptions;
  /**
   * The draft. It can differ from `programme` until it has been saved.
   */
  fields: GeneralData;
  /**
   * Disables the save button, so that the same draft is not sent twice.
   */
  isSaving: boolean;
  /**
   * Receives only the fields that changed, as in `{ weeks: 6 }`. The caller has to merge them into
   * the draft, or the other fields would be lost.
   */
  onChange: (changes: Partial<GeneralData>) => void;
  /** None where nothing is to be saved, or one may not. */
  onSave?: () => void;
}

/**
 * `name` limits the programme's name, `text` each of the three long texts at the end of the form.
 */
const MOST_LETTERS = { name: 200, text: 2000 };
/**
 * Shared by the workouts per week and the validity in weeks. As 0 lies outside the range, a
 * validity of 0 is shown as an empty row.
 */
const numberRules = { min: 1, max: 255 };

/**
 * The expiry row relies on an empty result for a missing date: that is what lets it fall back to
 * the text for no expiration.
 */
const dayOf = (date: Date | undefined) => I18nService.formatDate(date, dateFormats.dateWithMonthName);

export function TrainingProgramGeneralData(props: TrainingProgramGeneralDataProps) {
  const { programme, fields, isSaving, onChange, onSave } = props;
  // The expiry date is worked out on each render from the programme and the weeks in the draft, so
  // it moves along as the weeks are changed. The three long texts share one row; the field's name
  // serves both as its key and as the property reported, so typing in `nutritionalTips` changes
  // nothing else.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header
        title={t(texts.prescribedProgramme)}
        showBackButton
        actions={
          onSave && [
            {
              id: 'save',
              Icon: Check,
              accessibilityLabel: t(texts.save),
              disabled: isSaving || !fields.name,
              // An empty name blocks saving and marks its row as an error by the same condition.
              // The keyboard is dismissed before the save begins.
              handler() {
                Keyboard.dismiss();
                onSave();
              },
            },
          ]
        }
      />
      <FormScroll>
        <Title {...props} />
        <FormSection>
          <FormRow label={t(texts.createdBy)} value={programme.planAuthor} />
          <FormRow label={t(texts.assignedOn)} value={dayOf(programme.assignedOn)} />
        </FormSection>
        <FormSection>
          <TextRow
            label={t(texts.programmeName)}
            value={fields.name}
            maxLength={MOST_LETTERS.name}
            error={!fields.name}
            onChange={(name) => onChange({ name })}
          />
          <GoalRow {...props} />
        </FormSection>
        <FormSection title={t(texts.scheduling)}>
          <NumberRow
            {...numberRules}
            label={t(texts.workoutsPerWeek)}
            value={fields.targetWorkouts}
            onChange={(targetWorkouts) => onChange({ targetWorkouts })}
          />
          <ChoiceRow
            label={t(texts.workoutRotation)}
            options={getRotations()}
            value={fields.rotation}
            onChange={(rotation) => onChange({ rotation })}
          />
          <NumberRow
            {...numberRules}
            label={t(texts.validity)}
            unit={t(texts.weeks)}
            value={fields.weeks || undefined}
            onChange={(weeks) => onChange({ weeks })}
          />
          <FormRow
            label={t(texts.expiresOnLabel)}
            value={dayOf(getExpiry(programme, fields.weeks)) || t(texts.noExpiration)}
          />
        </FormSection>
        <ProgrammeSettings fields={fields} onChange={onChange} />
        <FormSection>
          {(
            [
              ['description', texts.description],
              ['lifestyleTips', texts.lifestyleTips],
              ['nutritionalTips', texts.nutritionalTips],
            ] as const
          ).map(([field, label]) => (
            <TextRow
              key={field}
              label={t(label)}
              severalParagraphs
              autoCorrect
              maxLength={MOST_LETTERS.text}
              value={fields[field]}
              onChange={(text) => onChange({ [field]: text })}
            />
          ))}
        </FormSection>
      </FormScroll>
    </View>
  );
}

/** The name follows what is typed. */
function Title({ programme, goals, fields }: TrainingProgramGeneralDataProps) {
  // Taken from the programme and not from the draft, as it tells of the last saved change. Without
  // a date the whole line is left out.
  const { lastUpdatedOn, lastUpdatedBy } = programme;
  // Follows the goal chosen in the draft. Suppose the list of goals is missing and the programme's
  // own goal has type A: a draft with A still gets the name that the programme carries, while one
  // with B gets no label and the line is dropped. An empty programme name is shown as a space,
  // which keeps its line from collapsing.
  const goal = getGoalLabel(programme, goals, fields.goal);
  return (
    <View style={styles.title}>
      {lastUpdatedOn && (
        <View style={styles.update}>
          <Info size={20} color={Theme.text.secondary} />
          <Typography color="textSecondary" style={[severalLines, LayoutStyles.fullflex]}>
            {t(texts.updatedOnBy, dayOf(lastUpdatedOn), lastUpdatedBy)}
          </Typography>
        </View>
      )}
      {!!goal && (
        <Typography variant="subtitles" color="textSecondary" uppercase>
          {goal}
        </Typography>
      )}
      <Typography variant="titleblackm" role="heading" numberOfLines={2}>
        {fields.name || ' '}
      </Typography>
    </View>
  );
}

/**
 * The row is built first because it serves twice: by itself, or as the trigger that opens the
 * menu. A draft holds one goal while the menu works with lists, so the goal is wrapped in an array
 * on the way in and the first entry is taken on the way out.
 */
function GoalRow({ programme, goals, fields, onChange }: TrainingProgramGeneralDataProps) {
  const row = (
    <FormRow
      label={t(texts.goal)}
      value={getGoalLabel(programme, goals, fields.goal)}
      mark={goals && <ChevronRight size={24} color={Theme.text.secondary} />}
    />
  );
  // With no list there is nothing to choose from, so the row only displays the goal and has no
  // chevron.
  if (!goals) return row;
  return (
    <FilterMenu
      title={t(texts.goal)}
      tip={t(texts.selectGoal)}
      defaultLabel={t(texts.goal)}
      mandatoryFilter
      filtersOptions={goals}
      selectedFilter={fields.goal ? [fields.goal] : undefined}
      customMenuTrigger={row}
      onValueSelected={(_, selection) => onChange({ goal: selection?.[0] })}
    />
  );
}

/** The goals may not be known, but the programme says what its own is called. */
const getGoalLabel = (
  { specificGoal }: TrainingProgram,
  goals: FiltersOptions | undefined,
  goal: string | undefined,
) => getSpecificGoalLabel(goals, goal) ?? (goal === specificGoal?.type ? specificGoal?.name : undefined);

const styles = StyleSheet.create({
  title: { gap: 8, marginHorizontal: 16, marginBottom: 24 },
  update: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 8 },
});
