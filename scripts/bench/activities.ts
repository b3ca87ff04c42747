/*
 * Signs in as a staff member and saves one activity for each entry of a plan. Task types and
 * contacts are fetched once, then dealt out in turn while the requests go out one after another.
 */
import { addDays, dayOf, dayText } from '../../sandbox/days';
import { TestPhone } from '../../sandbox/testing';

interface When {
  /** Days from today. */
  day: number;
  /** In minutes since midnight; none for an activity of the whole day. */
  time?: { start: number; end: number };
}

export const tenToday: When[] = Array.from({ length: 10 }, () => ({ day: 0 }));

/**
 * Drops the remainder, which travels separately as minutes: 570 gives 9 here and 570 % 60 = 30
 * there.
 */
const hours = (minutes: number) => Math.floor(minutes / 60);

/** Saves open activities through the platform, as another phone of the staff member would. */
export async function addActivities(address: string, staffMember: string, plan: When[]): Promise<void> {
  const phone = await TestPhone.signIn(address, staffMember);
  const types: { id: string; taskName: string; maxNumberOfMembers: number }[] = (
    await phone.post('core/core/facility/{fid}/LibraryTaskTypeItems', { showOnlyAssignable: true })
  ).data;
  const typesForOne = types.filter((type) => type.maxNumberOfMembers === 1);
  const members: { userId: string }[] = (await phone.searchContacts({ to: 100 })).data.items;

  for (const [index, { day, time }] of plan.entries()) {
    // Starts over when the list runs out: with 3 types, entry 4 takes type 1. At least one type
    // for a single member and one contact must exist, since a remainder by 0 is NaN and finds
    // nothing.
    const type = typesForOne[index % typesForOne.length]!;
    const { status, errors } = await phone.post('general/{fu}/core/facility/{fid}/SaveTask', {
      libraryTaskTypeId: type.id,
      name: type.taskName,
      assignedTo: phone.staffId,
      userId: members[index % members.length]!.userId,
      dueDate: dayText(addDays(dayOf(new Date()), day)),
      inATimeFrame: time !== undefined,
      ...(time && {
        startHourTime: hours(time.start),
        startMinuteTime: time.start % 60,
        endHourTime: hours(time.end),
        endMinuteTime: time.end % 60,
      }),
    });
    // The first refusal ends the loop; activities saved before it stay.
    if (status !== 200) throw new Error(`The platform refused an activity: ${JSON.stringify(errors)}`);
  }
}
