const FINGERTIP = 44;

/** What a control drawn smaller than a fingertip adds to its touch area. Without a width it is wide enough. */
export function touchAreaAround(height: number, width = FINGERTIP) {
  const vertical = Math.max(0, (FINGERTIP - height) / 2);
  const horizontal = Math.max(0, (FINGERTIP - width) / 2);
  return { hitSlop: { top: vertical, bottom: vertical, left: horizontal, right: horizontal } };
}
