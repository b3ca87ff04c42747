import { beforeSaving } from './beforeSaving';
import { sendSurely } from './sendSurely';

/**
 * For a form that adds a record, and may be sent again and again: where nobody knows what became of it, the next try looks for
 * it first, and changes what it has added. `list` gives those that it can be; it is the one that was not there before.
 */
export function addOnce<Form, Added extends { id: string | null }>(list: (form: Form) => Promise<Added[]>) {
  let lost: Form | undefined;
  let others: Added['id'][] = [];
  const find = async (form: Form) => (await list(form)).find(({ id }) => !others.includes(id));

  return async <Saved>(
    form: Form,
    add: () => Promise<Saved>,
    change: (added: Added, before: Form) => Promise<Saved>,
  ): Promise<Saved | Added> => {
    const earlier = lost && (await beforeSaving(find(lost)));
    if (lost && earlier) return change(earlier, lost);
    others = (await beforeSaving(list(form))).map(({ id }) => id);
    let saved: Saved | Added | undefined;
    await sendSurely(
      async () => (saved = await add()),
      async () => {
        lost = form;
        return !!(saved = await find(form));
      },
    );
    return saved!;
  };
}
