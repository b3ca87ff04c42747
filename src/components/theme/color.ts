const HEX = /^#([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})$/i;
const RGB = /^rgba?\(\s*(\d+)\s*,\s*(\d+)\s*,\s*(\d+)/i;

function channelsOf(value: string): number[] | undefined {
  const hex = HEX.exec(value);
  return hex
    ? hex.slice(1).map((channel) => parseInt(channel, 16))
    : RGB.exec(value)?.slice(1, 4).map(Number);
}

/** The same colour at the given opacity (0 to 1). Colours in other notations come back unchanged. */
export function color(value: string, opacity: number): string {
  const channels = channelsOf(value);
  return channels ? `rgba(${channels.join(', ')}, ${opacity})` : value;
}

/** What that looks like on a ground, as a full colour. For icons: translucent lines show a blot where they cross. */
export function colorOn(ground: string, value: string, opacity: number): string {
  const below = channelsOf(ground);
  const channels = channelsOf(value);
  if (!below || !channels) return value;
  const mixed = channels.map((channel, index) =>
    // Either has a red, a green and a blue.
    Math.round(channel * opacity + below[index]! * (1 - opacity)),
  );
  return `rgb(${mixed.join(', ')})`;
}
