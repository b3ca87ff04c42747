/** For a view that is there, but nothing for touches, keys and screen readers. Only browsers know `inert`. */
export const outOfReach = { 'aria-hidden': true, inert: true };
