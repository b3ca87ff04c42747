import path from 'node:path';

import { exportBundles } from '../exportBundles';

export const ourApp = path.resolve(__dirname, '../..');
/** An app of the same framework that shows one word: what ours takes beyond it is our own doing. */
export const emptyApp = path.join(__dirname, 'emptyApp');

/** Gives the folder that the bundle lies in. */
export function build(project: string, platform: 'web' | 'android'): string {
  const outputFolder = path.join(ourApp, 'dist', 'bench', platform, path.basename(project));
  exportBundles({ project, platforms: [platform], outputFolder });
  return outputFolder;
}
