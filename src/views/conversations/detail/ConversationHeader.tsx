/*
 * Works out whom a chat is with and draws the bar above it. The container calls getPerson with
 * what is known so far and hands the result to the header, which keeps no state and draws whatever
 * person it gets.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Phone from 'lucide-react-native/icons/phone';
import { StyleSheet, View } from 'react-native';

import { ButtonBase } from '@/components/buttons/ButtonBase';
import { Header } from '@/components/page/Header';
import { UserAvatar } from '@/components/pictures/UserAvatar';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Typography } from '@/components/theme/Typography';
import { texts } from '@/i18n/texts';
import { type Person, toPerson } from '@/services/domain/person';
import { t } from '@/services/I18nService';
import type { MainRoutes } from '@/services/navigation/routes';

import type { Member } from './loadMember';

/** What the opener knew, until the member is known: they may be called otherwise by now. */
export function getPerson(
  params: MainRoutes['conversationDetail'],
  member: Member | undefined,
  conversationTitle?: string,
): Person {
  if (member) return toPerson(member);
  // Without a person in the route, as when a notice named only the conversation, its title stands
  // in as the full name; until that has loaded too, the name given is undefined.
  return params.person ?? toPerson({ fullName: conversationTitle });
}

interface ConversationHeaderProps {
  person: Person;
  /**
   * Left out when the member has no phone number; the bar then has no call action.
   */
  onCall?: () => void;
  /**
   * Left out until the contact's id is known, and where the page may not be opened from here; the
   * chevron goes with it.
   */
  onViewMember?: () => void;
}

export function ConversationHeader({ person, onCall, onViewMember }: ConversationHeaderProps) {
  const { name } = person;
  const content = (
    <>
      <UserAvatar person={person} size={36} />
      <Typography variant="button" uppercase numberOfLines={2} style={styles.title}>
        {name}
      </Typography>
      {onViewMember && <ChevronRight size={20} />}
    </>
  );
  // An empty name leaves the title empty, avatar included, so there is nothing to press either.
  return (
    <Header
      showBackButton
      title={
        name &&
        (onViewMember ? (
          <ButtonBase aria-label={name} onPress={onViewMember} style={styles.block}>
            {content}
          </ButtonBase>
        ) : (
          <View role="heading" aria-label={name} style={styles.block}>
            {content}
          </View>
        ))
      }
      actions={onCall && [{ id: 'call', Icon: Phone, accessibilityLabel: t(texts.call), handler: onCall }]}
    />
  );
}

const styles = StyleSheet.create({
  block: {
    ...StyleSheet.flatten(LayoutStyles.inline),
    alignSelf: 'center',
    maxWidth: '100%',
    minHeight: 48,
    paddingHorizontal: 8,
    gap: 8,
  },
  title: { flexShrink: 1 },
});
