/** The colours of activities that come without one. */
export const defaultServiceColor = '#8E9599';
export const defaultClassColor = '#8E9599';
export const phoneEventColor = '#5b4342';
