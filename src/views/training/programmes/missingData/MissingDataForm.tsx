/*
 * Draws the form from two sources: `loaded` holds what was known when the page was read and
 * settles which rows appear, while `data` holds what is being filled in and settles what they
 * show. Changes go up through `onChange`, one field at a time, and come back as new `data`. Only
 * the visited name fields and the height of the bottom bar are kept here. Continue opens once
 * `isComplete` accepts the data.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { FormScroll } from '@/components/forms/FormScroll';
import { FormSection } from '@/components/forms/FormSection';
import { BirthDateRow, GenderRow } from '@/components/forms/PersonRows';
import { TextRow } from '@/components/forms/TextRow';
import { BottomActions } from '@/components/page/BottomActions';
import { Header } from '@/components/page/Header';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { toPerson } from '@/services/domain/person';
import { t } from '@/services/I18nService';

import { BiometricControl } from '../BiometricControl';
import { ExpertiseSection } from '../levels/ExpertiseSection';
import { isBirthDate, isComplete, type LoadedTrainingData, type TrainingData } from './trainingData';

interface MissingDataFormProps {
  /**
   * Decides on the rows and the heading, neither of which changes while the user types.
   */
  loaded: LoadedTrainingData;
  data: TrainingData;
  isBusy: boolean;
  /**
   * Gets just the field that was changed, so the owner has to merge it into the rest.
   */
  onChange: (changes: Partial<TrainingData>) => void;
  onContinue: () => void;
}

/** What training needs to know of a member. Whose name is known is not asked for it. */
export function MissingDataForm({ loaded, data, isBusy, onChange, onContinue }: MissingDataFormProps) {
  const { contact, expertise, weight } = loaded;
  // Made from the loaded contact and not from `data`, so the name beside the picture stays the
  // known one during typing.
  const person = toPerson({ ...contact, dorLevel: contact.dropOutRisk });
  // Name fields that were left at least once. An empty name is marked as wrong only after that, so
  // a fresh form shows no errors; a field listed twice does no harm.
  const [left, setLeft] = useState<(keyof TrainingData)[]>([]);
  // Zero until the bar reports its height. An empty view of this height ends the scrolled content,
  // so that the last row can be moved clear of the bar.
  const [barHeight, setBarHeight] = useState(0);
  // Called as a plain function on purpose: a component declared in here would be a new type at
  // each render, and React would mount the input anew and lose its focus.
  const name = (field: 'firstName' | 'lastName', label: string) => (
    <TextRow
      label={label}
      maxLength={50}
      value={data[field]}
      error={left.includes(field) && !data[field].trim()}
      onChange={(text) => onChange({ [field]: text })}
      onBlur={() => setLeft([...left, field])}
    />
  );

  // If either name is missing from the contact, both are asked for, and they stay while being
  // typed because `contact` decides. A birth date is marked only when one is given and it lies in
  // the future; an empty one merely keeps the button disabled.
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header showBackButton title={t(texts.missingData)} />
      <FormScroll>
        <View style={styles.top}>
          <Typography variant="titleblackm" role="heading">
            {t(texts.missingData)}
          </Typography>
          <Typography style={severalLines}>{t(texts.provideMissingData)}</Typography>
          <View style={[LayoutStyles.inline, styles.person]}>
            <UserAvatar size={80} person={person} showOnlyHighDropOutRisk={false} />
            <Typography variant="titleblacks" style={LayoutStyles.fullflex}>
              {person.name}
            </Typography>
          </View>
        </View>
        <FormSection>
          {!(contact.firstName && contact.lastName) && (
            <>
              {name('firstName', t(texts.firstName))}
              {name('lastName', t(texts.surname))}
            </>
          )}
          <GenderRow value={data.gender} onChange={(gender) => onChange({ gender })} />
          <BirthDateRow
            value={data.birthDate}
            error={!!data.birthDate && !isBirthDate(data.birthDate)}
            onChange={(birthDate) => onChange({ birthDate })}
          />
        </FormSection>
        {expertise && (
          <ExpertiseSection
            title={expertise.name}
            levels={expertise.descriptor?.finiteSetValues}
            value={data.expertise}
            onChange={(level) => onChange({ expertise: level })}
          />
        )}
        {weight && (
          <FormSection>
            <BiometricControl
              measurable={weight}
              value={data.weight}
              onChange={(value) => onChange({ weight: value })}
            />
          </FormSection>
        )}
        <View style={{ height: barHeight }} />
      </FormScroll>
      <BottomActions onHeight={setBarHeight}>
        <Button
          text={t(texts.continue)}
          variant="contained"
          style={LayoutStyles.fullflex}
          disabled={!isComplete(data)}
          submitting={isBusy}
          onPress={onContinue}
        />
      </BottomActions>
    </View>
  );
}

const styles = StyleSheet.create({
  top: { gap: 16, marginHorizontal: 16, marginBottom: 24 },
  person: { gap: 16 },
});
