/*
 * Checks the texts of every culture against the British table, one test for each culture. A test
 * loads its culture, gathers the keys that break a rule, and compares these lists with what is
 * expected, so a failure names the keys at fault. The first comparison is about form and holds for
 * all cultures. The second is about language and needs an entry in `languages`, whose exceptions
 * must match exactly: one that no longer applies fails as much as one that is not listed.
 */
import { cultures, loadCulture } from './cultures';
import { untranslated } from './CultureTable';
import { enGB } from './en-GB';

/** What is peculiar to a language. A culture that isn't listed here has only the form of its texts looked at. */
interface Language {
  /** Its letters beside those from a to z. */
  letters: string;
  /** Keys whose text is the British one. Whatever else is, has been forgotten. */
  british: string;
  /** Keys with a no-break space. */
  joined?: string;
  /** Line breaks of a key that has more or fewer than the British text. */
  breaks?: Record<string, number>;
}

/**
 * The lists of keys are compared as one text, so their keys are parted by a single space and stand
 * in the order of the culture's own table; moving a row there means moving its key here. `letters`
 * goes unescaped into a character class, which is why ranges and script names work. Small letters
 * are enough, but Turkish names both ı and İ, as ignoring case does not pair them with i. The
 * Russian range leaves out ё, so a text with it fails. A number in `breaks` is the total, not the
 * difference: S514 in Danish has none.
 */
const languages: Partial<Record<string, Language>> = {
  'cs-CZ': {
    letters: 'áčďéěíňóřšťúůýž',
    british:
      'S210 S211 S239 S324 S33 S343 S41 S417 S42 S43 S481 S491 S496 S91 muscle_biceps muscle_ileopsoas muscle_triceps strategy_stripping strategy_vexamo training_exerciselibrary_filter_strivon a11y_video',
    joined:
      'S103 S137 S190 S21 S223 S224 S256 S257 S278 S283 S286 S30 S305 S31 S319 S327 S328 S345 S357 S38 S387 S402 S413 S414 S418 S419 S421 S428 S434 S435 S437 S449 S456 S457 S462 S488 S514 S531 S535 S549 S566 S75 S87 aspirationsdesc_Power markasdone_title_grouptype_circuit markasdone_title_grouptype_sequence markasdone_title_grouptype_superset markasdone_title_grouptype_tarvix strategy_desc_contrast strategy_desc_pyramidaldescending strategy_desc_restpause strategy_desc_vexamo strategy_executionmode_3 strategy_executionmode_desc_3 strategy_executionmode_desc_4 timeWorkout_Between45and60minutes timeWorkout_LessThan30minutes timeWorkout_MoreThan60minutes notesNotSaved a11y_removeFromWaitingList',
  },
  'da-DK': {
    letters: 'æøåé',
    british:
      'S100 S202 S210 S211 S245 S280 S374 S41 S496 S500 S561 S57 S91 kvc_emailnotification_challenges kvc_pushnotification_challenges kvc_pushnotification_coaches muscle_biceps muscle_paravertebrals muscle_quadriceps muscle_trapezius muscle_triceps strategy_contrast strategy_restpause strategy_stripping strategy_vexamo training_exerciselibrary_filter_cardio training_exerciselibrary_filter_freeweight training_exerciselibrary_filter_strivon a11y_send a11y_timer a11y_stop a11y_video',
    breaks: { S514: 0 },
  },
  'de-DE': {
    letters: 'äöüß',
    british:
      'S1 S100 S202 S203 S210 S211 S241 S245 S291 S343 S374 S47 S496 S500 S520 S545 S567 S57 S91 kvc_emailnotification_challenges kvc_pushnotification_challenges kvc_pushnotification_coaches status_lead strategy_contrast strategy_restpause strategy_stripping strategy_vexamo training_exerciselibrary_filter_ability training_exerciselibrary_filter_cardio training_exerciselibrary_filter_stretching training_exerciselibrary_filter_strivon programmeName a11y_timer a11y_video',
    joined: 'S14',
  },
  'es-ES': {
    letters: 'áéíñóúü',
    british:
      'S1 S210 S211 S220 S41 S42 S43 S496 S520 S57 S91 bone_pelvis status_lead strategy_contrast strategy_restpause strategy_stripping strategy_vexamo training_exerciselibrary_filter_ability training_exerciselibrary_filter_cables training_exerciselibrary_filter_cardio training_exerciselibrary_filter_strivon',
  },
  'fi-FI': {
    letters: 'äöå',
    british:
      'S211 S239 S41 S417 S42 S43 S481 S496 S57 S91 kvc_pushnotification_coaches strategy_contrast strategy_restpause strategy_stripping strategy_vexamo training_exerciselibrary_filter_strivon a11y_video',
  },
  'fr-FR': {
    letters: 'àâçèéêëîïôùûœ',
    british:
      'S104 S106 S130 S147 S163 S202 S210 S211 S239 S241 S245 S336 S337 S367 S374 S42 S481 S496 S520 S561 S57 S68 S78 S79 S91 S97 kvc_emailnotification_challenges kvc_pushnotification_challenges kvc_pushnotification_coaches kvc_pushnotification_promessages muscle_biceps muscle_lateralsback muscle_quadriceps muscle_triceps physicalactivity_grouptype_circuit physicalactivity_grouptype_tarvix physicalpropertydisplayname_calories physicalpropertydisplayname_hdistance physicalpropertydisplayname_rpm strategy_contrast strategy_restpause strategy_stripping strategy_vexamo training_exerciselibrary_filter_cardio training_exerciselibrary_filter_classandsport training_exerciselibrary_filter_stretching training_exerciselibrary_filter_strivon training_physicalactivitygroup_defaultname_circuit training_physicalactivitygroup_name_circuit a11y_minutes a11y_photo',
    joined:
      'S116 S117 S118 S121 S247 S522 S539 S549 assignedMeanwhile changedMeanwhile notesNotSaved exercisesNotMarked stillBooked labelled',
  },
  'it-IT': {
    letters: 'àèéìòù',
    british:
      'S1 S2 S203 S210 S211 S214 S220 S239 S287 S300 S41 S417 S42 S43 S481 S496 S520 S57 S91 kvc_pushnotification_coaches muscle_ileopsoas physicalactivity_grouptype_exerciseblock physicalactivity_grouptype_videoblock status_lead status_prospect strategy_contrast strategy_restpause strategy_stripping strategy_vexamo training_exerciselibrary_filter_cardio training_exerciselibrary_filter_stretching training_exerciselibrary_filter_strivon a11y_timer a11y_video',
  },
  'ja-JP': {
    letters: '\\p{Script=Han}\\p{Script=Hiragana}\\p{Script=Katakana}ー',
    british:
      'S210 S211 S491 S496 S57 S91 status_lead strategy_contrast strategy_restpause strategy_stripping',
  },
  'ko-KR': {
    letters: '\\p{Script=Hangul}',
    british:
      'S210 S211 S343 S37 S491 S496 S520 S91 kvc_pushnotification_coaches physicalpropertydisplayname_power strategy_contrast strategy_restpause strategy_stripping',
    breaks: { S247: 1 },
  },
  'nb-NO': {
    letters: 'æøåé',
    british:
      'S100 S210 S211 S229 S239 S245 S41 S481 S496 S500 S52 S561 S57 S91 kvc_pushnotification_coaches muscle_biceps muscle_quadriceps muscle_trapezius muscle_triceps status_lead status_prospect strategy_contrast strategy_restpause strategy_stripping strategy_vexamo training_exerciselibrary_filter_ability training_exerciselibrary_filter_strivon a11y_send a11y_video',
  },
  'nl-NL': {
    letters: 'éëï',
    british:
      'S100 S197 S210 S211 S239 S245 S291 S294 S300 S34 S342 S343 S374 S41 S417 S481 S496 S500 S516 S520 S545 S561 S57 S97 kvc_emailnotification_challenges kvc_pushnotification_challenges kvc_pushnotification_coaches muscle_biceps muscle_gluteus muscle_hamstrings muscle_ileopsoas muscle_paravertebrals muscle_pectorals muscle_quadriceps muscle_rotatorcuff muscle_trapezius muscle_triceps physicalactivity_grouptype_circuit physicalactivity_grouptype_superset physicalactivity_grouptype_tarvix status_lead status_prospect strategy_contrast strategy_executionmode_2 strategy_restpause strategy_stripping strategy_vexamo timesWeek_OnePerWeek timesWeek_ThreePerWeek timesWeek_TwoPerWeek training_exerciselibrary_filter_cardio training_exerciselibrary_filter_physicalactivitygroups training_exerciselibrary_filter_stretching training_exerciselibrary_filter_strivon training_physicalactivitygroup_defaultname_circuit training_physicalactivitygroup_defaultname_superset training_physicalactivitygroup_name_circuit training_physicalactivitygroup_name_superset a11y_timer a11y_video',
  },
  'pt-BR': {
    letters: 'áâãàçéêíóôõú',
    british:
      'S125 S210 S211 S239 S41 S42 S43 S481 S496 S520 S57 S71 S91 status_lead strategy_contrast strategy_restpause strategy_stripping strategy_vexamo training_exerciselibrary_filter_ability training_exerciselibrary_filter_strivon',
  },
  'ro-RO': {
    letters: 'ăâîșțşţ',
    british:
      'S100 S197 S203 S210 S211 S239 S245 S306 S41 S481 S496 S500 S520 S562 S57 S91 S97 muscle_lateralsback muscle_lowerback physicalactivity_grouptype_circuit physicalactivity_grouptype_superset physicalactivity_grouptype_tarvix strategy_contrast strategy_executionmode_1 strategy_executionmode_6 strategy_restpause strategy_stripping strategy_vexamo training_exerciselibrary_filter_cardio training_exerciselibrary_filter_isotonic training_exerciselibrary_filter_stretching training_exerciselibrary_filter_strivon training_physicalactivitygroup_name_circuit training_physicalactivitygroup_name_superset a11y_video',
  },
  'ru-RU': {
    letters: 'а-я',
    british:
      'S210 S496 S57 strategy_contrast strategy_restpause strategy_stripping strategy_vexamo training_exerciselibrary_filter_ability training_exerciselibrary_filter_strivon',
  },
  'sv-SE': {
    letters: 'åäöé',
    british:
      'S100 S202 S210 S211 S239 S245 S343 S374 S41 S417 S42 S43 S481 S496 S500 S52 S520 S91 kvc_pushnotification_coaches muscle_biceps muscle_gluteus muscle_triceps status_lead strategy_contrast strategy_restpause strategy_stripping strategy_vexamo training_exerciselibrary_filter_stretching training_exerciselibrary_filter_strivon a11y_timer a11y_video',
  },
  'tr-TR': {
    letters: 'çğıİöşü',
    british:
      'S210 S245 S343 S496 S520 S57 kvc_emailnotification_appointment kvc_pushnotification_appointment kvc_pushnotification_proappointment muscle_gluteus muscle_ileopsoas muscle_oblique muscle_paravertebrals muscle_quadriceps muscle_rotatorcuff muscle_triceps strategy_contrast strategy_restpause strategy_stripping strategy_vexamo training_exerciselibrary_filter_strivon training_physicalactivitygroup_defaultname_circuit a11y_video',
    breaks: { S531: 4 },
  },
  'zh-CN': {
    letters: '\\p{Script=Han}',
    british:
      'S210 S496 S57 strategy_contrast strategy_restpause strategy_stripping training_exerciselibrary_filter_strivon',
  },
  'zh-TW': {
    letters: '\\p{Script=Han}',
    british:
      'S210 S496 S57 strategy_contrast strategy_restpause strategy_stripping training_exerciselibrary_filter_strivon',
  },
};

/**
 * Splitting gives one part more than there are signs: a text with one line break falls into two
 * parts and counts 1, one without any counts 0.
 */
const count = (text: string, sign: string) => text.split(sign).length - 1;
/**
 * Joins the tags in the order of the text, so a translation must keep their order and spelling as
 * well as their number. A text without tags gives the empty text.
 */
const tags = (text: string) => text.match(/<[^>]*>/g)?.join('') ?? '';
/**
 * Sorted, because another language may need another order of words: '{1} of {0}' and '{0}: {1}'
 * both give '{0}{1}'. Repeats stay in, so a placeholder that is used twice in British must be used
 * twice in the translation.
 */
const placeholders = (text: string) =>
  text
    .match(/\{.*?\}/g)
    ?.sort()
    .join('') ?? '';

untranslated.forEach((key) => test.todo(`${key} is translated`));

// The names come from `cultures` itself, so a culture added there is tested without a change here.
test.each(Object.keys(cultures))('the texts of %s are sound', async (culture) => {
  // Undefined for en-GB and en-US, which have no entry.
  const language = languages[culture];
  // Must come before the table is read: until then a fetched culture has an empty translation, and
  // the checks of form would pass without having seen a text.
  await loadCulture(culture);
  // Only rows that the culture has are looked at; the ones it leaves to the British table do not
  // appear.
  const table = Object.entries(cultures[culture]!.translation) as [keyof typeof enGB, string][];
  // Gives the keys whose text meets the condition, in the order of the table.
  const keysWhere = (holds: (text: string, key: keyof typeof enGB) => boolean) =>
    table.flatMap(([key, text]) => (holds(text, key) ? [key] : []));
  // All four lists are compared at once, so one run shows every fault of form. The `??` lets an
  // exception of 0 line breaks count, where `||` would fall back to the British number. Blanks are
  // texts that are empty or have space at an end, and those with a tab, a zero-width character or
  // the like inside; only the plain space, the no-break space and the line break are allowed.
  expect({
    placeholders: keysWhere((text, key) => placeholders(text) !== placeholders(enGB[key])),
    markup: keysWhere((text, key) => tags(text) !== tags(enGB[key])),
    lineBreaks: keysWhere(
      (text, key) => count(text, '\n') !== (language?.breaks?.[key] ?? count(enGB[key], '\n')),
    ),
    blanks: keysWhere(
      (text) => text !== text.trim() || text === '' || /[^\S \u00a0\n]|\p{C}(?<!\n)/u.test(text),
    ),
  }).toEqual({
    placeholders: [],
    markup: [],
    lineBreaks: [],
    blanks: [],
  });
  // British compared with itself would report every text as untranslated, and American copies most
  // of its texts.
  if (!language) return;

  // Finds a letter that is neither from a to z nor one of the language's own; digits and signs are
  // no letters and pass. In German 'é' is found, while 'Ä' passes because case is ignored.
  const foreignLetter = new RegExp(`(?![a-z${language.letters}])\\p{L}`, 'iu');
  // A text equal to the British one counts only if it has a letter, so one of mere placeholders
  // and signs needs no entry. Once a listed text gets its translation, its key has to leave the
  // list.
  expect({
    letters: keysWhere((text) => foreignLetter.test(text)),
    joined: keysWhere((text) => text.includes('\u00a0')).join(' '),
    british: keysWhere((text, key) => text === enGB[key] && /\p{L}/u.test(text)).join(' '),
  }).toEqual({ letters: [], joined: language.joined ?? '', british: language.british });
});
