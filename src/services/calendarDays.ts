const dayNumber = (date: Date) => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 86_400_000;

/** Counted on the calendar, whatever the time of day: where clocks change, a day lasts 23 or 25 hours. */
export const countDays = (from: Date, to: Date): number => dayNumber(to) - dayNumber(from);
