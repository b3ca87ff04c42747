import { Icon } from '@/components/pictures/Icon';
import { color, colorOn } from '@/components/theme/color';
import { Theme } from '@/components/theme/Theme';
import { type AssignedGroup, ContactGroupType } from '@/services/domain/contacts';
import { mapGroupType } from '@/services/domain/ContactUtils';
import { I18nService } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';

import { AddTile, AssignedTile, AssignedTiles } from './AssignedTiles';
import { getGroupInfo } from './groupIcons';
import { Section } from './Section';

export interface AssignedGroupsProps {
  /** None while the contact is being loaded. */
  groups?: AssignedGroup[];
  onAdd: () => void;
  onRemove: (id: number) => void;
}

export function AssignedGroups({ groups, onAdd, onRemove }: AssignedGroupsProps) {
  const title = I18nService.t('S146');
  return (
    <Section title={title}>
      <AssignedTiles
        emptyText={I18nService.t('S151')}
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
      I18nService.t('S285'),
      I18nService.t('S286', group.name),
      I18nService.t('S279'),
      () => onRemove(group.id),
    );
  return (
    <AssignedTile
      picture={<GroupIcon type={type} />}
      name={group.name}
      onRemove={type === ContactGroupType.Manual ? askToRemove : undefined}
    />
  );
}

const disc = color(Theme.text.primary, 0.1);
const ink = colorOn(colorOn(Theme.background.default, Theme.text.primary, 0.1), Theme.text.primary, 0.35);

function GroupIcon({ type }: { type: ContactGroupType }) {
  return <Icon type={getGroupInfo(type)} size="l" variant="rounded" color={ink} background={disc} />;
}
