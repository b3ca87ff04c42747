const HEX = /^#([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})$/i;
const RGB = /^rgba?\(\s*(\d+)\s*,\s*(\d+)\s*,\s*(\d+)/i;

/** The same colour at the given opacity (0 to 1). Colours in other notations come back unchanged. */
export function color(value: string, opacity: number): string {
  const hex = HEX.exec(value);
  const channels = hex ? hex.slice(1).map((channel) => parseInt(channel, 16)) : RGB.exec(value)?.slice(1, 4);
  return channels ? `rgba(${channels.join(', ')}, ${opacity})` : value;
}
