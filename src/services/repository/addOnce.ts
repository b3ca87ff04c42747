import { beforeSaving } from './beforeSaving';
import { sendSurely } from './sendSurely';

/**
 * For a form that adds a record, and may be sent again and again: where nobody knows what became of it, the next try looks for
 * it first, and changes what it has added. `find` gives what was added by that form, though a colleague has touched it since.
 */
export function addOnce<Form, Added>(find: (form: Form) => Promise<Added | undefined>) {
  let lost: Form | undefined;

  return async <Saved>(
    form: Form,
    add: () => Promise<Saved>,
    change: (added: Added, before: Form) => Promise<Saved>,
  ): Promise<Saved | Added> => {
    const earlier = lost && (await beforeSaving(find(lost)));
    if (lost && earlier) return change(earlier, lost);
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
