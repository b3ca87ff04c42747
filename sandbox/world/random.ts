import { hash } from 'node:crypto';

/** The same id at every start, so that tests and stored addresses find people again. */
export function stableId(name: string): string {
  const hex = hash('md5', name);
  return [hex.slice(0, 8), hex.slice(8, 12), hex.slice(12, 16), hex.slice(16, 20), hex.slice(20)].join('-');
}

/** A seeded generator: the same world at every start. */
export class Random {
  private state: number;

  constructor(seed: string) {
    this.state = parseInt(hash('md5', seed).slice(0, 8), 16);
  }

  /** From 0 up to, not including, 1. */
  next(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  /** A whole number between both, included. */
  between(from: number, to: number): number {
    return from + Math.floor(this.next() * (to - from + 1));
  }

  chance(share: number): boolean {
    return this.next() < share;
  }

  /** There has to be something to pick from. */
  pick<T>(from: readonly T[]): T {
    return from[Math.floor(this.next() * from.length)]!;
  }

  sample<T>(from: readonly T[], count: number): T[] {
    const taken = new Set<number>();
    while (taken.size < Math.min(count, from.length)) taken.add(Math.floor(this.next() * from.length));
    return Array.from(taken, (index) => from[index]!);
  }
}
