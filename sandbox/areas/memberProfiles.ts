/*
 * Answers requests about the person behind a contact, from aspirations and heart rate to coach,
 * profile and privacy choices. Every route finds the member by the userId in its path and works on
 * that record. Aspirations and heart rate are worked out at each request and not stored, while the
 * two saving routes first require manageMembers.
 */
import { dayOf, timeTextWithOffset } from '../days';
import type { Call } from '../http/Call';
import { saveTexts } from '../http/Fields';
import type { Area } from '../http/Router';
import { permissions } from '../world/permissions';
import { findCoach, findMember } from './contacts';

const aspirationTypes = [
  ['Balance', '#7fb685'],
  ['Fun', '#f4a259'],
  ['Move', '#5b8e7d'],
  ['Power', '#bc4b51'],
  ['Shape', '#8cb0d9'],
  ['Sport', '#3d5a80'],
] as const;

function aspirationMap(call: Call) {
  const member = findMember(call, { userId: call.params.userId });
  // Shares that add up to 100, the same ones at every look.
  const shares = [30, 25, 20, 10, 10, 5];
  // The first two characters of the userId, read as hex, shift the shares along the types, so the
  // id must start with a hex digit. For 1f that is 31 % 6 = 1: Balance gets 25, Fun 20, and Sport
  // wraps round to 30.
  const turn = parseInt(member.userId.slice(0, 2), 16) % shares.length;
  const aspirations = aspirationTypes.map(([name, htmlColor], index) => ({
    aspirationType: name,
    name,
    value: shares[(index + turn) % shares.length]!,
    htmlColor,
    htmlFontColor: '#ffffff',
  }));
  // Sorts a copy, so the answer keeps the order of aspirationTypes. The top two need no tie rule,
  // as 30 and 25 occur once.
  const [main, second] = [...aspirations].sort((a, b) => b.value - a.value);
  return {
    aspirationMap: {
      aspirations,
      lastUpdateDate: timeTextWithOffset(member.lastUpdate),
      mainAspiration: main?.aspirationType,
      secondaryAspiration: second?.aspirationType,
      ...Object.fromEntries(aspirations.map(({ name, value }) => [name.toLowerCase(), value])),
    },
  };
}

/** What belongs to the person behind a contact. */
export const memberProfilesArea: Area = {
  'POST general/{fu}/aspirations/user/{userId}/GetAspirationMap': aspirationMap,
  'POST general/{fu}/Core/User/{userId}/PublicProfile': (call) => {
    const { userId, birthDay } = findMember(call, { userId: call.params.userId });
    // Days are numbers like 20270310, so the difference divided by 10,000 gives full years: for a
    // birthday of 19900311 it is 36.9999 on that day and 37 a day later. Without a birthday the
    // age is 0, and fcMax 0 rather than 220.
    const age = birthDay ? Math.floor((dayOf(call.world.now()) - birthDay) / 1e4) : 0;
    return { userId, fcMax: age ? 220 - age : 0 };
  },
  'POST general/{fu}/core/user/{userId}/MyCoach': (call) => {
    const coach = findCoach(call.world, findMember(call, { userId: call.params.userId }));
    return coach ? { userId: coach.userId, staffId: coach.staffId } : {};
  },
  'POST general/{fu}/core/user/{userId}/GetExtendedProfile': (call) => ({
    profile: findMember(call, { userId: call.params.userId }).profile,
  }),
  'POST general/{fu}/core/user/{userId}/SaveExtendedData': (call) => {
    call.requirePermission(permissions.manageMembers);
    saveTexts(findMember(call, { userId: call.params.userId }).profile, call.body.record('data'));
  },
  'POST core/{fu}/core/user/{userId}/SaveFacilityUserPrivacySettings': (call) => {
    call.requirePermission(permissions.manageMembers);
    const member = findMember(call, { userId: call.params.userId });
    const settings = call.body.record('settings');
    const { firstName, lastName } = call.staff;
    const noted = { doneOn: dayOf(call.world.now()), doneBy: `${firstName} ${lastName}` };
    for (const key of settings.names()) {
      const accepted = settings.flag(key);
      // A choice that stays the same keeps its old day and name. A missing entry counts as not
      // accepted, so declining what was never accepted writes nothing.
      if (accepted !== !!member.privacyChecks[key]?.accepted)
        member.privacyChecks[key] = { accepted, ...noted };
    }
  },
};
