/*
 * Turns each pose of the pictures into a short film that can loop. A movement starts from its
 * entry in `beginnings`, goes to the pose in `poses` and comes back, with the positions between
 * worked out frame by frame. The frames go as numbered PNGs into a temporary folder, ffmpeg joins
 * them into one MP4, and the folder is removed. All of it runs as soon as the module is loaded,
 * one movement after another.
 */
import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { Random } from '../world/random';
import { drawMovement } from './exercises';
import { poses, type Point, type Pose } from './figures';

/** Where each movement begins and ends; the pose of the pictures is its middle. */
const beginnings: Record<string, Partial<Pose>> = {
  Push: {
    arms: [
      [82, 110, 92, 78],
      [158, 110, 148, 78],
    ],
  },
  Pull: {
    arms: [
      [92, 116, 98, 148],
      [148, 116, 142, 148],
    ],
  },
  Squat: {
    head: [114, 50],
    shoulders: [110, 80],
    hips: [106, 132],
    arms: [[130, 96, 152, 90]],
    legs: [[114, 168, 108, 203]],
  },
  Hinge: {
    head: [114, 50],
    shoulders: [110, 80],
    hips: [106, 132],
    arms: [[112, 110, 114, 138]],
    legs: [[110, 168, 100, 203]],
  },
  Lunge: {
    head: [120, 48],
    shoulders: [118, 78],
    hips: [116, 130],
    legs: [
      [124, 168, 122, 203],
      [110, 168, 100, 200],
    ],
  },
  Rotation: { head: [34, 180], shoulders: [60, 188], arms: [[82, 172, 98, 166]] },
  Hold: { head: [44, 141], shoulders: [72, 153], hips: [134, 172] },
  Stretch: { head: [98, 106], shoulders: [88, 136], arms: [[114, 158, 142, 166]] },
  Locomotion: {
    arms: [
      [150, 102, 168, 82],
      [102, 102, 90, 128],
    ],
    legs: [
      [94, 166, 58, 160],
      [150, 152, 138, 196],
    ],
  },
  Bench: { arms: [[106, 142, 88, 124]] },
  Ride: { legs: [[134, 158, 110, 190]] },
  Hang: {
    head: [120, 84],
    shoulders: [120, 112],
    hips: [120, 158],
    arms: [
      [94, 74, 92, 32],
      [146, 74, 148, 32],
    ],
    legs: [
      [112, 180, 112, 200],
      [128, 180, 128, 200],
    ],
  },
  Row: { head: [66, 110], shoulders: [70, 140], arms: [[98, 160, 122, 150]], legs: [[128, 172, 164, 190]] },
};

/** With what somebody moves so, where it takes something. */
const tools: Record<string, string | undefined> = { Bench: 'barbell', Ride: 'bike', Row: 'rower' };

/**
 * Once there and back takes 50 / 25 = 2 seconds, so the four rounds of a film take 8.
 */
const frames = 50;
const framesASecond = 25;

/** Both have as many numbers. */
const between = <T extends readonly number[]>(from: T, to: T, share: number): T =>
  from.map((one, index) => one + (to[index]! - one) * share) as unknown as T;

/**
 * Blends number by number: 100 on its way to 120 is 105 at a share of 0.25. Limbs are paired by
 * index, so a beginning needs as many arms and legs as its pose, in the same order. Whatever else
 * a pose holds is taken from `to` and doesn't change.
 */
function poseAt(from: Pose, to: Pose, share: number): Pose {
  const point = (part: 'head' | 'shoulders' | 'hips'): Point => between(from[part], to[part], share);
  const limbs = (part: 'arms' | 'legs') =>
    // Nobody loses one on the way
    from[part].map((limb, index) => between(limb, to[part][index]!, share));
  return {
    ...to,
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
  for (let frame = 0; frame < frames; frame += 1) {
    // The cosine slows the movement at both ends: the share is 0 at frame 0, about a half at frame
    // 12, 1 at frame 25 and nearly 0 again at frame 49. Frame 50 would equal frame 0, so it is
    // left out and the loop doesn't stand still for a picture.
    const share = (1 - Math.cos((frame / frames) * 2 * Math.PI)) / 2;
    // Parts that have no beginning start from the pose itself and so stay where they are.
    const pose = poseAt({ ...middle, ...beginnings[name] }, middle, share);
    // A new Random with the same seed for each frame repeats the same choices. One shared by all
    // frames would let what is drawn by chance jump from picture to picture.
    const picture = drawMovement(tools[name] ?? '', name, pose, new Random(`video ${name}`)).toPng();
    // Three digits, to match the `%03d` that ffmpeg reads: frame 7 is `007.png`.
    writeFileSync(join(folder, `${String(frame).padStart(3, '0')}.png`), picture);
  }
  const target = join(__dirname, 'videos', `${name}.mp4`);
  mkdirSync(join(__dirname, 'videos'), { recursive: true });
  // ffmpeg applies input options to the file that follows them, so these must stand before `-i`.
  const input = ['-framerate', String(framesASecond), '-i', join(folder, '%03d.png')];
  // Four times round: long enough for a bar to seek in.
  execFileSync(process.env.FFMPEG ?? 'ffmpeg', [
    ...['-y', '-loglevel', 'error', '-stream_loop', '3', ...input],
    ...['-c:v', 'libx264', '-crf', '30', '-pix_fmt', 'yuv420p', '-preset', 'veryslow'],
    ...['-movflags', '+faststart', '-fflags', '+bitexact', target],
  ]);
  rmSync(folder, { recursive: true });
}
