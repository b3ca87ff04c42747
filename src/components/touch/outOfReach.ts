/**
 * For a view that stays, but is nothing for touches, keys and screen readers as long as something else is shown. Only
 * browsers know `inert`. Phones would make and drop a view of its own with every change, and hang up anew all that lies
 * in it: `collapsable` keeps it.
 */
export const outOfReach = (isOut: boolean) => ({ 'aria-hidden': isOut, inert: isOut, collapsable: false });
