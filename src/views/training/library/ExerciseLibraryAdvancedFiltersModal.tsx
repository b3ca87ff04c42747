/*
 * Offers the advanced filters as folding sections of checkboxes. The sections are loaded through a
 * shared record and sorted by name, and shown once they are there. Taps change a draft copy of the
 * selection, which reaches the caller on confirming; closing the sheet drops it. The caller has to
 * close the sheet itself after either.
 */
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/buttons/Button';
import { ButtonBase } from '@/components/buttons/ButtonBase';
import { Accordion } from '@/components/lists/Accordion';
import { Divider } from '@/components/page/Divider';
import { BottomModal } from '@/components/sheets/BottomModal';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { severalLines, Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import type { AdvancedFilterSection } from '@/services/domain/exerciseLibrary';
import { t } from '@/services/I18nService';
import { useRecord } from '@/services/records/useRecord';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { type AdvancedSelection, toggleOption } from './librarySearch';

interface ExerciseLibraryAdvancedFiltersModalProps {
  open: boolean;
  /** What the library shows now. */
  selection: AdvancedSelection;
  /** Closed without a change. */
  onClose: () => void;
  /**
   * Gets the whole draft, not just what changed, and is called even if nothing did.
   */
  onConfirm: (selection: AdvancedSelection) => void;
}

/**
 * Plain string order, not that of a language: capitals come before small letters.
 */
const byName = (a: { name: string }, b: { name: string }) => (a.name < b.name ? -1 : 1);

async function loadSections(): Promise<AdvancedFilterSection[]> {
  const { advancedFilters } = requireData(await RepositoryService.getPhysicalActivitiesSearchFilters());
  // Sorts a copy, because `sort` works in place and would reorder the repository's own data. A
  // section without filters becomes one with an empty list, so the rendering below can map over
  // it.
  return advancedFilters.map((section) => ({
    ...section,
    filters: [...(section.filters ?? [])].sort(byName),
  }));
}

/** What an exercise needs, trains and asks of the member: several choices in six sections. */
export function ExerciseLibraryAdvancedFiltersModal({
  open,
  selection,
  onClose,
  onConfirm,
}: ExerciseLibraryAdvancedFiltersModalProps) {
  // The string is the key under which the loaded sections are kept, so it must not be used for
  // other data.
  const sections = useRecord('exercise library filters', loadSections);
  // Unlike the draft, this isn't reset on opening: sections left unfolded are still so the next
  // time, as long as the component stays mounted.
  const [openSections, setOpenSections] = useState<number[]>([]);
  const [wasOpen, setWasOpen] = useState(false);
  const [chosen, setChosen] = useState(selection);
  // Takes the caller's selection anew when the sheet opens, and so forgets choices that were never
  // confirmed. Done while rendering rather than in an effect, so the first picture already shows
  // the right boxes. The condition turns false once `wasOpen` has followed, which ends the
  // repetition.
  if (open !== wasOpen) {
    setWasOpen(open);
    setChosen(selection);
  }

  return (
    <BottomModal
      open={open}
      title={t(texts.advancedFilters)}
      snapPoints={['80%']}
      onClose={onClose}
      FixedContent={
        <Button
          size="s"
          variant="contained"
          color="primary"
          text={t(texts.confirm)}
          onPress={() => onConfirm(chosen)}
        />
      }
    >
      <WhenLoaded record={sections} header={null}>
        {(loaded) => (
          <Accordion
            sections={loaded}
            open={openSections}
            onChange={setOpenSections}
            renderHeader={({ name }, isOpen, index) => {
              const Arrow = isOpen ? ChevronUp : ChevronDown;
              // A closed section draws the line below itself, except the last one. An open section
              // leaves it to its content, which ends with a line of its own; otherwise there would
              // be one between header and options as well.
              return (
                <>
                  <View style={[LayoutStyles.inline, styles.header]}>
                    <Typography variant="titleblackxs" style={LayoutStyles.fullflex}>
                      {name}
                    </Typography>
                    <Arrow size={24} color={Theme.text.primary} />
                  </View>
                  {!isOpen && index < loaded.length - 1 && <Divider />}
                </>
              );
            }}
            renderContent={({ id: section, filters }) => (
              <>
                {filters.map(({ id, name }) => {
                  // The draft maps a section's id to the ids chosen in it. A section without an
                  // entry gives undefined, which `!!` turns into false for `aria-checked`.
                  const isChosen = !!chosen[section]?.includes(id);
                  return (
                    <ButtonBase
                      key={id}
                      role="checkbox"
                      aria-checked={isChosen}
                      style={[LayoutStyles.inline, styles.option]}
                      onPress={() => setChosen(toggleOption(chosen, section, id))}
                    >
                      <Typography
                        variant={isChosen ? 'subtitlem' : 'body'}
                        style={[LayoutStyles.fullflex, severalLines]}
                      >
                        {name}
                      </Typography>
                      {isChosen && <Check size={24} color={Theme.primary.main} />}
                    </ButtonBase>
                  );
                })}
                <Divider />
              </>
            )}
          />
        )}
      </WhenLoaded>
    </BottomModal>
  );
}

const styles = StyleSheet.create({
  header: { minHeight: 56, gap: 8 },
  option: { minHeight: 48, gap: 8, paddingHorizontal: 8 },
});
