import { spawnSync } from 'node:child_process';

interface BundleOptions {
  /** The folder of the app. */
  project: string;
  platforms: ('web' | 'android' | 'ios')[];
  outputFolder: string;
}

/** Makes the bundles of a release, without a question to the network. */
export function exportBundles({ project, platforms, outputFolder }: BundleOptions): void {
  const chosen = platforms.flatMap((platform) => ['--platform', platform]);
  const { status, stdout, stderr } = spawnSync(
    'npx',
    ['expo', 'export', ...chosen, '--output-dir', outputFolder],
    { cwd: project, env: { ...process.env, EXPO_OFFLINE: '1', CI: '1' }, encoding: 'utf8' },
  );
  if (status !== 0) throw new Error(`Bundling for ${platforms.join(' and ')} failed.\n${stdout}\n${stderr}`);
}
