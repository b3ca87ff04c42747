/*
 * Builds the Android bundle of this app and of the empty one, adds up the files of each and
 * reports both sizes.
 */
import { readdirSync, statSync } from 'node:fs';
import path from 'node:path';

import { build, emptyApp, ourApp } from '../builds';
import type { Measurement } from '../Measurement';

/** In megabytes. */
function sizeOfBundle(project: string): number {
  const folder = path.join(build(project, 'android'), '_expo', 'static', 'js', 'android');
  const sizes = readdirSync(folder).map((file) => statSync(path.join(folder, file)).size);
  // Counts a megabyte as a million bytes: 2,500,000 bytes give 2.5.
  return sizes.reduce((sum, size) => sum + size, 0) / 1e6;
}

export const bundleSize: Measurement = {
  name: 'Size of the Android bytecode',
  measure: async () =>
    `${sizeOfBundle(ourApp).toFixed(1)} MB; the empty app's ${sizeOfBundle(emptyApp).toFixed(1)} MB`,
};
