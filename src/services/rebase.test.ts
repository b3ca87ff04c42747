/*
 * Checks the three-way merge of rebase: one record, changed here and by a colleague, must come out
 * with both changes, and with the own one where they collide.
 */
import { rebase } from './rebase';

/**
 * Cem is not in the list before, so he plays whoever is added.
 */
const [ann, ben, cem] = ['Ann', 'Ben', 'Cem'].map((id) => ({ id, done: false }));
const before = {
  nickname: 'Jo',
  notes: '',
  switches: { push: false, mail: true },
  role: { id: 'coach', name: 'Coach' },
  day: new Date(2027, 0, 2),
  members: [ann, ben],
};

// A row holds the own changes, the colleague's and the result, each laid over before. Where a list
// loses Ben here and gains Cem there, Ben goes, as he was known, and Cem stays, as he was not.
test.each<[string, object, object, object]>([
  ['another field', { nickname: 'Joe' }, { notes: 'Latex' }, { nickname: 'Joe', notes: 'Latex' }],
  ['the same field, which was changed later here', { notes: 'Knee' }, { notes: 'Latex' }, { notes: 'Knee' }],
  [
    'another switch',
    { switches: { push: true, mail: true } },
    { switches: { push: false, mail: false } },
    { switches: { push: true, mail: false } },
  ],
  [
    'what is chosen as a whole',
    { role: { id: 'guide', name: 'Coach' } },
    { role: { id: 'coach', name: 'Head coach' } },
    { role: { id: 'guide', name: 'Coach' } },
  ],
  ['nothing', { day: new Date(2027, 0, 3) }, {}, { day: new Date(2027, 0, 3) }],
  ['no list, whose order stays', { members: [cem, ann, ben] }, {}, { members: [cem, ann, ben] }],
  ['a list that loses somebody', { members: [ann] }, { members: [ann, ben, cem] }, { members: [ann, cem] }],
  ['a list that gains somebody', { members: [ann, ben, cem] }, { members: [ben] }, { members: [ben, cem] }],
  [
    'somebody else of a list',
    { members: [{ ...ann, done: true }, ben] },
    { members: [ann, { ...ben, done: true }] },
    {
      members: [
        { ...ann, done: true },
        { ...ben, done: true },
      ],
    },
  ],
  [
    'the same one of a list',
    { members: [{ ...ann, done: true }, ben] },
    { members: [{ ...ann, notes: 'Late' }, ben] },
    { members: [{ ...ann, done: true, notes: 'Late' }, ben] },
  ],
])('a colleague has changed %s', (_, mine, latest, expected) => {
  // Comparing whole records also proves that fields which a row leaves out come back unchanged.
  expect(rebase({ ...before, ...mine }, before, { ...before, ...latest })).toEqual({
    ...before,
    ...expected,
  });
});
