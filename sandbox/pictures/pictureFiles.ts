import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Canvas } from './Canvas';
import { drawActivity, drawLogo, drawPortrait } from './drawings';
import { drawExercise, drawPlan } from './exercises';

const drawings: Record<string, (name: string) => Canvas> = {
  person: drawPortrait,
  activity: drawActivity,
  logo: drawLogo,
  exercise: drawExercise,
  plan: drawPlan,
};

/** Drawn at the first look. They are the same for every sandbox of a process. */
const drawn = new Map<string, Buffer>();

/** The PNG behind "pictures/person/anna.png"; any name gives one. */
export function findPicture(path: string): Buffer | undefined {
  const [, kind, name] = /^pictures\/(\w+)\/([\w-]+)\.png$/.exec(path) ?? [];
  const draw = kind && drawings[kind];
  if (!draw || !name) return undefined;
  const picture = drawn.get(path) ?? draw(name).toPng();
  drawn.set(path, picture);
  return picture;
}

/** A film of each way to move, drawn by `makeVideos.ts`. */
export function findVideo(path: string): Buffer | undefined {
  const name = /^videos\/([A-Z][a-z]+)\.mp4$/.exec(path)?.[1];
  const file = join(__dirname, 'videos', `${name}.mp4`);
  return name && existsSync(file) ? readFileSync(file) : undefined;
}
