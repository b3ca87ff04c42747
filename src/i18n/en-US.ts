/*
 * Derives the American English table from the British one, so that only the differences are
 * written out. While the module loads, the British rows are filtered by the list of missing keys,
 * the rest is copied, and the American wordings are laid over the copy. A British key thus ends in
 * one of three ways: left out, copied or reworded. A text added to the British table is copied
 * here without any change to this code. `loadCulture` imports the finished table and stores it as
 * the translation of the culture.
 */
import type { CultureTable } from './CultureTable';
import { enGB } from './en-GB';

/** Have no American wording and show the British text. */
// prettier-ignore
const missing = [
  'S17', 'S18', 'S19', 'S26', 'S34', 'S37', 'S38', 'S39', 'S42', 'S43', 'S44', 'S49', 'S50', 'S52', 'S57',
  'S58', 'S59', 'S60', 'S65', 'S73', 'S75', 'S77', 'S78', 'S83', 'S86', 'S90', 'S96', 'S97', 'S113', 'S115',
  'S131', 'S132', 'S134', 'S138', 'S142', 'S150', 'S154', 'S155', 'S165', 'S176', 'S178', 'S179', 'S195',
  'S205', 'S218', 'S225', 'S229', 'S231', 'S235', 'S241', 'S262', 'S263', 'S264', 'S271', 'S272', 'S280',
  'S281', 'S282', 'S284', 'S285', 'S301', 'S302', 'S303', 'S305', 'S308', 'S309', 'S310', 'S312', 'S313',
  'S314', 'S315', 'S316', 'S317', 'S318', 'S320', 'S321', 'S322', 'S323', 'S325', 'S326', 'S327', 'S328',
  'S334', 'S335', 'S340', 'S341', 'S350', 'S354', 'S361', 'S364', 'S366', 'S369', 'S376', 'S377', 'S378',
  'S384', 'S387', 'S390', 'S399', 'S400', 'S401', 'S402', 'S403', 'S409', 'S410', 'S411', 'S413', 'S414',
  'S415', 'S416', 'S470', 'S479', 'S519', 'S521', 'S522', 'S527', 'S533', 'S534', 'S535', 'S537', 'S538',
  'S539', 'S540', 'S542', 'S546', 'S555', 'S559', 'S560', 'S561', 'S562', 'S563', 'S565',
  'kvc_pushnotification_provisits', 'kvc_pushnotification_trainermessage', 'kvc_weekly_notification_email',
  'profileprivacy_notvisible', 'profileprivacy_visible', 'strategy_free', 'strategy_pyramidalascending',
  'strategy_pyramidaldescending', 'strategy_superslow',
] as const;

/**
 * The union of the listed keys, taken from the list itself so that the type and the filter below
 * cannot drift apart. It depends on the list's `as const`: without it this would be plain
 * `string`, which `CultureTable` does not accept as keys.
 */
type Missing = (typeof missing)[number];

/**
 * Compares whole keys: 'S17' is on the list, 'S1' is not and gets through. It uses `some` because
 * `includes` of a constant list takes only the listed keys as its argument, while `Object.entries`
 * hands over any string.
 */
const isMissing = (key: string) => missing.some((each) => each === key);

/** Most texts are the same in both cultures. */
const same = Object.fromEntries(Object.entries(enGB).filter(([key]) => !isMissing(key))) as Omit<
  typeof enGB,
  Missing
>;

/**
 * The spread has to stand first, since the later of two equal keys wins: S1 comes in with the
 * British text and leaves as 'E-mail'. Below it the copy would undo every rewording. S17 is in
 * neither part, so the table has no row for it at all. A reworded text must keep the placeholders,
 * tags and line breaks of the British one, which the test of the tables compares: S514 needs {0}
 * twice, {1} once and one line break.
 */
export const enUS: CultureTable<Missing> = {
  ...same,
  S1: 'E-mail',
  S10: 'Your password has expired, please specify a new password.',
  S136: 'Mandatory data missing or incorrect data entered.',
  S137: 'The new password and confirmation password do not match',
  S14: 'The password must be 8 to 20 characters long and contain one uppercase letter, one lowercase letter, one number or a non-alphabetic character (for example, !, $, #, %). Spaces are not allowed.',
  S15: 'Change password and sign in',
  S16: 'Session expired. Please login again.',
  S181: 'Training program',
  S187: 'No training program assigned',
  S188: 'New program',
  S206: 'Completed workouts',
  S227: 'Prescribed program',
  S247: 'Client has already a training program assigned. Do you want to overwrite it with this new program?',
  S248: 'Favorites',
  S255: 'Create a training program from the existing one. The new program will be valid from today.',
  S257: 'Choose a predefined training program from the library based on the goal or the needs of the client.',
  S260: 'Training program has been assigned.',
  S276: 'First name',
  S277: 'Last name',
  S294: 'Zip code',
  S296: 'Province',
  S351: 'The client does not belong to this facility.',
  S356: 'Retry',
  S373: 'Are you sure you want to Log out?',
  S388: 'Add set',
  S389: 'Data changed. Save changes?',
  S40: 'yesterday',
  S406: 'Add step',
  S412: 'Take a picture',
  S505: '{0} performed {1} on a connected equipment',
  S514: "You're assigning a program designed for contacts with training level {0}, different from contact ({1}).\nWould you like to update the contact's training level to {0}?",
  S526: 'Not valid date',
  S532: 'Training program of {0}',
  S548: 'Reservations are closed',
  S551: 'Reservations are not open yet',
  S82: 'You cannot add the client because you have reached the maximum number of enrolled clients.',
  S88: 'The class allows a maximum of {0} places. You cannot sign up more than {0} clients.',
  aspirationsdesc_Balance:
    'Individuals who are looking for relaxation from tense and stressful life, and who want to increase body awareness and achieve a body-mind balance.',
  aspirationsdesc_Fun: 'Individuals who want to enjoy movement, interact and try something new.',
  aspirationsdesc_Move:
    'Individuals who realize that activity will enhance their health and quality of life and who exercise regularly to improve their everyday wellbeing.',
  aspirationsdesc_Power:
    'Individuals who like challenges and are conscious that their physical presence is a key ingredient to be successful in life and achieve a higher status.',
  aspirationsdesc_Shape:
    'Individuals who want to burn calories, lose and manage their body weight, and strengthen their muscles to change the shape of their body.',
  aspirationsdesc_Sport:
    'Individuals who want to get the most of their outdoor and indoor workouts to improve sports performance.',
  gender_O: 'Other',
  muscle_lateralsback: 'Laterals Back',
  staffAvailabilityWhoCanBookType_AllTrainerAndMember: 'All staff and clients',
  status_exmember: 'Ex client',
  status_member: 'Client',
  training_exerciselibrary_filter_bodypart: 'Body part',
  training_exerciselibrary_filter_bodyweight: 'Body Weight',
  training_exerciselibrary_filter_movementtype: 'Movement type',
  a11y_favourite: 'Favorite',
};
