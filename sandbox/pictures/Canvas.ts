/*
 * Paints shapes into a buffer of RGB bytes and encodes that as PNG. A shape is a function from a
 * point to its signed distance, which fill turns into a share of colour for each pixel; that is
 * what makes the edges soft. Shapes can be cut and intersected before they are filled. Later fills
 * lie over earlier ones, so the order of calls decides what is seen, and toPng encodes whatever
 * has been painted by then.
 */
import { deflateSync } from 'node:zlib';

export type Color = readonly [red: number, green: number, blue: number];

type Box = readonly [left: number, top: number, right: number, bottom: number];

/** How far a point lies outside a shape; negative inside. What lies outside its box need not be asked. */
export interface Shape {
  (x: number, y: number): number;
  /**
   * In the shape's own units; without it fill asks every pixel of the canvas.
   */
  box?: Box;
}

const within = (box: Box, shape: Shape): Shape => Object.assign(shape, { box });

/**
 * Exact for circles: radius 10 and a point 12 from the centre give (1.2 - 1) * 10 = 2. With
 * unequal radii the smaller one scales the result, so it is too small along the longer axis.
 */
export const ellipse = (centerX: number, centerY: number, radiusX: number, radiusY = radiusX): Shape =>
  within(
    [centerX - radiusX, centerY - radiusY, centerX + radiusX, centerY + radiusY],
    (x, y) => (Math.hypot((x - centerX) / radiusX, (y - centerY) / radiusY) - 1) * Math.min(radiusX, radiusY),
  );

/** A thick line with round ends, which may grow thinner on its way. */
export function stroke(
  fromX: number,
  fromY: number,
  toX: number,
  toY: number,
  width: number,
  endWidth = width,
): Shape {
  const [alongX, alongY] = [toX - fromX, toY - fromY];
  const half = Math.max(width, endWidth) / 2;
  const box = [
    Math.min(fromX, toX) - half,
    Math.min(fromY, toY) - half,
    Math.max(fromX, toX) + half,
    Math.max(fromY, toY) + half,
  ] as const;
  return within(box, (x, y) => {
    // Where along the line the point lies, 0 at the start and 1 at the end; clamping it below
    // makes the ends round. Start and end must differ, or this is 0 / 0.
    const share = ((x - fromX) * alongX + (y - fromY) * alongY) / (alongX ** 2 + alongY ** 2);
    const nearest = Math.min(1, Math.max(0, share));
    const halfThere = (width + (endWidth - width) * nearest) / 2;
    return Math.hypot(x - fromX - nearest * alongX, y - fromY - nearest * alongY) - halfThere;
  });
}

/** A rectangle with round corners. */
export const plate = (left: number, top: number, right: number, bottom: number, radius = 3): Shape =>
  within([left, top, right, bottom], (x, y) => {
    // How far the point lies beyond the inner rectangle on which the corners are centred. With
    // left 0, radius 3 and x = 1 it is 2, so halfway down the side the distance is 2 - 3 = -1, one
    // inside.
    const outsideX = Math.max(left + radius - x, x - right + radius, 0);
    const outsideY = Math.max(top + radius - y, y - bottom + radius, 0);
    return Math.hypot(outsideX, outsideY) - radius;
  });

/**
 * Inside the hole its negated distance is positive and wins, so the point counts as outside. The
 * box stays valid because a hole only takes away.
 */
export const without = (shape: Shape, hole: Shape): Shape =>
  Object.assign((x: number, y: number) => Math.max(shape(x, y), -hole(x, y)), { box: shape.box });

/**
 * The part two shapes share. It carries no box, so filling it visits the whole canvas.
 */
export const both =
  (one: Shape, other: Shape): Shape =>
  (x, y) =>
    Math.max(one(x, y), other(x, y));

/** How shapes are laid onto the pixels. */
interface View {
  /**
   * Pixels per unit of the shapes, on both axes.
   */
  scale: number;
  /** Pixels left of the shapes' own zero. */
  left: number;
}

/** A picture in memory, painted shape by shape with soft edges, and given out as PNG: phones draw that too. */
export class Canvas {
  /**
   * Three bytes per pixel, row by row from the top; the clamped array rounds and keeps values
   * within 0 to 255.
   */
  private readonly pixels: Uint8ClampedArray;

  constructor(
    readonly width: number,
    readonly height: number,
    colorAt: (x: number, y: number) => Color,
    private readonly view: View = { scale: 1, left: 0 },
  ) {
    this.pixels = new Uint8ClampedArray(width * height * 3);
    // colorAt gets shares of the width and height, from 0 to just below 1, not pixels.
    this.each((index, x, y) => this.pixels.set(colorAt(x / width, y / height), index));
  }

  fill(color: Color, shape: Shape, opacity = 1): this {
    const { scale, left } = this.view;
    const [boxLeft, top, right, bottom] = shape.box ?? [-Infinity, -Infinity, Infinity, Infinity];
    const box: Box = [boxLeft * scale + left, top * scale, right * scale + left, bottom * scale];
    this.each((index, x, y) => {
      // The point goes back into the shape's units and the distance into pixels, so edges are
      // equally soft at any scale.
      const distance = shape((x - left) / scale, y / scale) * scale;
      // Half a pixel inside or deeper covers fully, the outline itself by half, half a pixel
      // outside not at all.
      const cover = Math.min(1, Math.max(0, 0.5 - distance)) * opacity;
      if (cover === 0) return;
      // Of a colour and of a pixel alike: red, green and blue
      for (let channel = 0; channel < 3; channel += 1) {
        const below = this.pixels[index + channel]!;
        this.pixels[index + channel] = below + (color[channel]! - below) * cover;
      }
    }, box);
    return this;
  }

  toPng(): Buffer {
    const header = Buffer.alloc(13);
    header.writeUInt32BE(this.width, 0);
    header.writeUInt32BE(this.height, 4);
    // Eight bits per channel, RGB without alpha, the standard compression and filter methods, no
    // interlacing.
    header.set([8, 2, 0, 0, 0], 8);
    const lineLength = this.width * 3;
    const lines = Buffer.alloc((lineLength + 1) * this.height);
    for (let y = 0; y < this.height; y += 1) {
      // Each line starts with a byte for its filter; it stays 0, no filter, as alloc fills with
      // zeros.
      lines.set(this.pixels.subarray(y * lineLength, (y + 1) * lineLength), y * (lineLength + 1) + 1);
    }
    const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
    return Buffer.concat([
      signature,
      chunk('IHDR', header),
      chunk('IDAT', deflateSync(lines)),
      chunk('IEND'),
    ]);
  }

  /** With a pixel around the box, for soft edges. */
  private each(
    paint: (index: number, x: number, y: number) => void,
    [left, top, right, bottom]: Box = [0, 0, this.width, this.height],
  ) {
    // Kept within the canvas, so a shape may reach over the edge without its index running into
    // the next row.
    const lastX = Math.min(this.width - 1, Math.ceil(right) + 1);
    const lastY = Math.min(this.height - 1, Math.ceil(bottom) + 1);
    for (let y = Math.max(0, Math.floor(top) - 1); y <= lastY; y += 1) {
      for (let x = Math.max(0, Math.floor(left) - 1); x <= lastX; x += 1) {
        paint((y * this.width + x) * 3, x, y);
      }
    }
  }
}

export const mix = (one: Color, other: Color, share: number): Color => [
  one[0] + (other[0] - one[0]) * share,
  one[1] + (other[1] - one[1]) * share,
  one[2] + (other[2] - one[2]) * share,
];

/**
 * The length counts the data alone, while the checksum covers type and data.
 */
function chunk(type: string, data: Buffer = Buffer.alloc(0)): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  frame.writeUInt32BE(checksum(body), 4);
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
}

/** CRC-32, as PNG wants it behind every chunk. */
function checksum(bytes: Buffer): number {
  let rest = 0xffffffff;
  for (const byte of bytes) {
    rest ^= byte;
    for (let bit = 0; bit < 8; bit += 1) rest = rest & 1 ? (rest >>> 1) ^ 0xedb88320 : rest >>> 1;
  }
  // The shift by zero makes the signed result of ~ unsigned, as writeUInt32BE demands.
  return ~rest >>> 0;
}
