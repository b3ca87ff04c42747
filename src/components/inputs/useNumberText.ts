import { useState } from 'react';

import { I18nService } from '@/services/I18nService';

import { type NumberRules, toValidNumber } from './validNumber';

interface Draft {
  text: string;
  /** The numbers made from what was typed: an owner may be late to store them. */
  reported: unknown[];
  /** The owner's value when it was last looked at. */
  value: unknown;
  /** The owner has yet to store what was typed last, and may store it rounded in a way of its own. */
  isAwaited: boolean;
}

/** What stays of the typing when its owner has another value. A value that doesn't come from it takes its place. */
function follow(draft: Draft, value: unknown): Draft | undefined {
  const isAnswer = draft.isAwaited || draft.reported.includes(value);
  return isAnswer ? { ...draft, value, isAwaited: false } : undefined;
}

/** The text in a field for a number: what is typed, until the field is left; then its owner's value. */
export function useNumberText(value: number | null | undefined, rules: NumberRules) {
  const [draft, setDraft] = useState<Draft>();
  if (draft && draft.value !== value) setDraft(follow(draft, value));

  return {
    text: draft?.text ?? I18nService.formatNumber(value, rules.decimals),
    /** Takes what was typed, and gives the number made valid. */
    type(text: string): number {
      const valid = toValidNumber(I18nService.parseNumber(text), rules);
      setDraft({ text, reported: [...(draft?.reported ?? []), valid], value, isAwaited: true });
      return valid;
    },
    leave: () => setDraft(undefined),
  };
}
