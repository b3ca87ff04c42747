/*
 * Shows the groups of a contact as a row of tiles behind a button that adds one. AssignedTiles
 * draws the row and decides between placeholders, an empty text and the tiles; each tile gets its
 * icon and its right to be removed from the type that mapGroupType gives. Removing goes through a
 * prompt first, and the parent then changes the list.
 */
import { Icon } from '@/components/pictures/Icon';
import { color, colorOn } from '@/components/theme/color';
import { Theme } from '@/components/theme/Theme';
import { texts } from '@/i18n/texts';
import { type AssignedGroup, ContactGroupType } from '@/services/domain/contacts';
import { mapGroupType } from '@/services/domain/ContactUtils';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';

import { AddTile, AssignedTile, AssignedTiles } from './AssignedTiles';
import { getGroupInfo } from './groupIcons';
import { Section } from './Section';

export interface AssignedGroupsProps {
  /** None while the contact is being loaded. */
  groups?: AssignedGroup[];
  onAdd: () => void;
  /**
   * Called only after the prompt has been confirmed.
   */
  onRemove: (id: number) => void;
}

export function AssignedGroups({ groups, onAdd, onRemove }: AssignedGroupsProps) {
  // Also names the add button for screen readers, whose visible text doesn't say what is added.
  const title = t(texts.assignedGroups);
  return (
    <Section title={title}>
      <AssignedTiles
        emptyText={t(texts.noGroups)}
        addTile={<AddTile label={title} onPress={onAdd} />}
        tiles={groups?.map((group) => (
          <GroupTile key={group.id} group={group} onRemove={onRemove} />
        ))}
      />
    </Section>
  );
}

/** Only groups that are filled by hand can be left by hand. */
function GroupTile({ group, onRemove }: { group: AssignedGroup; onRemove: (id: number) => void }) {
  const type = mapGroupType(group);
  const askToRemove = () =>
    NotificationService.showAlertPrompt(
      t(texts.deleteGroup),
      t(texts.confirmDeleteGroup, group.name),
      t(texts.delete),
      () => onRemove(group.id),
    );
  // Passing undefined leaves out the remove mark, so a group of another type offers nothing to
  // tap.
  return (
    <AssignedTile
      picture={<GroupIcon type={type} />}
      name={group.name}
      onRemove={type === ContactGroupType.Manual ? askToRemove : undefined}
    />
  );
}

/**
 * The disc is the text colour at 0.1. The ink starts from that same share laid on the page
 * background and adds the text colour at 0.35, so the two values of 0.1 belong together.
 */
const disc = color(Theme.text.primary, 0.1);
const ink = colorOn(colorOn(Theme.background.default, Theme.text.primary, 0.1), Theme.text.primary, 0.35);

function GroupIcon({ type }: { type: ContactGroupType }) {
  return <Icon type={getGroupInfo(type)} size="l" variant="rounded" color={ink} background={disc} />;
}
