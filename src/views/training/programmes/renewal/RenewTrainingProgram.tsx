/*
 * Shows the programme that is to be renewed, with the member's expertise and the settings for the
 * renewal. It holds no state: values come in through `fields`, each edit goes out through
 * `onChange`, and the check mark in the header calls `onRenew`. Two flags steer what can be done:
 * during a renewal a loader takes the place of the inputs, and after it only the expertise can
 * still be changed.
 */
import Check from 'lucide-react-native/icons/check';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Header } from '@/components/page/Header';
import { Picture } from '@/components/pictures/Picture';
import { CircularLoader } from '@/components/status/CircularLoader';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { LayoutMetrics } from '@/components/theme/metrics';
import { Theme } from '@/components/theme/Theme';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import { t } from '@/services/I18nService';

import { ExpertiseSection, type ExpertiseSectionProps } from '../levels/ExpertiseSection';
import { ProgrammeSettings, type ProgrammeSettingsFields } from '../ProgrammeSettings';

interface RenewalFields extends ProgrammeSettingsFields {
  /** Of the member's expertise. */
  level?: number;
}

/**
 * `levels` has the type that the expertise section expects and is passed through untouched.
 */
export interface RenewTrainingProgramProps extends Pick<ExpertiseSectionProps, 'levels'> {
  programme: TrainingProgram;
  fields: RenewalFields;
  /**
   * Also disables the button in the header, so that a second press cannot start another renewal.
   */
  isRenewing: boolean;
  /** The settings have been taken over. */
  isRenewed: boolean;
  /**
   * Gets only the fields that were touched, such as `{ level }`; merging them is up to the owner
   * of `fields`.
   */
  onChange: (changes: Partial<RenewalFields>) => void;
  onRenew: () => void;
}

export function RenewTrainingProgram({
  programme,
  levels,
  fields,
  isRenewing,
  isRenewed,
  onChange,
  onRenew,
}: RenewTrainingProgramProps) {
  // The goal is optional and its line appears only if it has a name. The `!!` turns an empty name
  // into `false`, as React Native does not allow a bare string outside a text.
  const { name, pictureUrl, specificGoal } = programme;
  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
      <Header
        title={t(texts.renew)}
        showBackButton
        actions={[
          {
            id: 'renew',
            Icon: Check,
            accessibilityLabel: t(texts.renew),
            disabled: isRenewing,
            handler: onRenew,
          },
        ]}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <Picture source={pictureUrl} style={styles.picture} />
        <View style={styles.names}>
          {!!specificGoal?.name && (
            <Typography variant="subtitles" color="textSecondary" uppercase>
              {specificGoal.name}
            </Typography>
          )}
          <Typography variant="titleblackm" role="heading" numberOfLines={2}>
            {name}
          </Typography>
        </View>
        {isRenewing ? (
          <View style={LayoutStyles.contentCenter}>
            <CircularLoader />
          </View>
        ) : (
          <>
            <ExpertiseSection
              title={t(texts.trainingExpertise)}
              levels={levels}
              value={fields.level}
              onChange={(level) => onChange({ level })}
            />
            <ProgrammeSettings fields={fields} disabled={isRenewed} onChange={onChange} />
          </>
        )}
      </ScrollView>
    </View>
  );
}

/**
 * The grey fills the place of the picture until it is drawn, and the fixed height keeps the names
 * from jumping.
 */
const styles = StyleSheet.create({
  content: { paddingBottom: LayoutMetrics.bottomAreaHeight },
  picture: { height: 212, backgroundColor: Theme.gray[3] },
  names: { gap: 8, marginHorizontal: 16, marginVertical: 24 },
});
