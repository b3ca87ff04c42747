/** The colours of activities that come without one; the palette has them too. */
export const activityColors = {
  defaultServiceColor: '#8E9599',
  defaultClassColor: '#8E9599',
  nativeCalendarEventBackground: '#5b4342',
} as const;
