import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { Random } from '../world/random';
import { Canvas, mix } from './Canvas';
import { color } from './drawings';
import { drawFigure, poses, type Point, type Pose } from './figures';

/** Where each movement begins and ends; the pose of the pictures is its middle. */
const beginnings: Record<string, Partial<Pose>> = {
  Push: {
    arms: [
      [84, 108, 92, 78],
      [156, 108, 148, 78],
    ],
  },
  Pull: {
    arms: [
      [90, 68, 96, 36],
      [150, 68, 144, 36],
    ],
  },
  Squat: {
    head: [112, 56],
    shoulders: [110, 82],
    hips: [106, 134],
    arms: [[130, 94, 152, 90]],
    legs: [[112, 170, 110, 206]],
  },
  Hinge: {
    head: [112, 56],
    shoulders: [110, 82],
    hips: [106, 134],
    arms: [[112, 110, 114, 138]],
    legs: [[110, 170, 100, 206]],
  },
  Lunge: {
    hips: [120, 132],
    head: [120, 54],
    shoulders: [120, 81],
    legs: [
      [126, 168, 128, 206],
      [114, 168, 108, 206],
    ],
  },
  Rotation: { head: [40, 180], shoulders: [62, 188], arms: [[80, 174, 96, 168]] },
  Hold: { head: [52, 143], shoulders: [72, 155], hips: [134, 174] },
  Stretch: { head: [98, 114], shoulders: [90, 140], arms: [[114, 158, 140, 166]] },
  Locomotion: {
    arms: [
      [100, 102, 88, 126],
      [148, 102, 166, 84],
    ],
    legs: [
      [94, 166, 60, 162],
      [150, 152, 136, 196],
    ],
  },
  Bench: { arms: [[104, 142, 90, 124]] },
  Ride: { legs: [[132, 158, 110, 190]] },
};

const frames = 50;
const framesASecond = 25;

const between = <T extends readonly number[]>(from: T, to: T, share: number): T =>
  from.map((one, index) => one + (to[index] - one) * share) as unknown as T;

function poseAt(from: Pose, to: Pose, share: number): Pose {
  const point = (part: 'head' | 'shoulders' | 'hips'): Point => between(from[part], to[part], share);
  const limbs = (part: 'arms' | 'legs') =>
    from[part].map((limb, index) => between(limb, to[part][index], share));
  return {
    head: point('head'),
    shoulders: point('shoulders'),
    hips: point('hips'),
    arms: limbs('arms'),
    legs: limbs('legs'),
  };
}

/** Draws the films in `videos/` anew. Needs ffmpeg, whose place may be said in FFMPEG. */
for (const [name, middle] of Object.entries(poses)) {
  const folder = mkdtempSync(join(tmpdir(), 'video-'));
  const wall = color('dfe7ee');
  for (let frame = 0; frame < frames; frame += 1) {
    const share = (1 - Math.cos((frame / frames) * 2 * Math.PI)) / 2;
    const canvas = new Canvas(240, 240, (_, y) => (y > 0.88 ? mix(wall, [60, 60, 80], 0.16) : wall));
    drawFigure(
      canvas,
      poseAt({ ...middle, ...beginnings[name] }, middle, share),
      new Random(`video ${name}`),
    );
    writeFileSync(join(folder, `${String(frame).padStart(3, '0')}.png`), canvas.toPng());
  }
  const target = join(__dirname, 'videos', `${name}.mp4`);
  mkdirSync(join(__dirname, 'videos'), { recursive: true });
  const input = ['-framerate', String(framesASecond), '-i', join(folder, '%03d.png')];
  const picture = [
    '-vf',
    'scale=480:480:flags=lanczos',
    '-c:v',
    'libx264',
    '-crf',
    '30',
    '-pix_fmt',
    'yuv420p',
  ];
  // Four times round: long enough for a bar to seek in.
  execFileSync(process.env.FFMPEG ?? 'ffmpeg', [
    ...['-y', '-loglevel', 'error', '-stream_loop', '3', ...input, ...picture],
    ...['-preset', 'veryslow', '-movflags', '+faststart', '-fflags', '+bitexact', target],
  ]);
  rmSync(folder, { recursive: true });
}
