import { spawnSync } from 'node:child_process';
import { cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { exportBundles } from './exportBundles';

/**
 * A phone build breaks here and not at a customer: both bundles are made, and both native projects are
 * generated with every library's configuration. Compiling them needs the phone makers' own tools.
 */
const root = path.resolve(__dirname, '..');
const workshop = mkdtempSync(path.join(tmpdir(), 'phone-builds-'));

function run(title: string, args: string[], folder: string) {
  console.log(title);
  const result = spawnSync('npx', args, {
    cwd: folder,
    env: { ...process.env, EXPO_OFFLINE: '1', CI: '1', EXPO_NO_GIT_STATUS: '1' },
    encoding: 'utf8',
  });
  if (result.status !== 0) throw new Error(`${title} failed.\n${result.stdout}\n${result.stderr}`);
}

function mustExist(file: string) {
  if (!existsSync(path.join(workshop, file))) throw new Error(`The generated project lacks ${file}.`);
}

/** Libraries ask the user for more than the app needs, in words of their own. */
function mustGiveReasons(file: string) {
  const accesses = readFileSync(path.join(workshop, file), 'utf8').matchAll(
    /<key>(NS\w+UsageDescription)<\/key>\s*<string>Allow \$\(PRODUCT_NAME\)/g,
  );
  const names = [...accesses].map(([, name]) => name);
  if (names.length) throw new Error(`Say in app.config.ts why the app needs this, or turn it off: ${names}`);
}

try {
  console.log('Bundling for Android and iOS …');
  exportBundles({
    project: root,
    platforms: ['android', 'ios'],
    outputFolder: path.join(workshop, 'bundles'),
  });

  // Generated beside the project, so that nobody's own android and ios folders are touched.
  const project = path.join(workshop, 'project');
  const left = new Set(['node_modules', 'dist', 'android', 'ios', '.git', '.expo', 'scratch']);
  for (const entry of readdirSync(root).filter((name) => !left.has(name))) {
    cpSync(path.join(root, entry), path.join(project, entry), { recursive: true });
  }
  symlinkSync(path.join(root, 'node_modules'), path.join(project, 'node_modules'));
  run('Generating the native projects …', ['expo', 'prebuild', '--no-install'], project);
  // What Firebase and the push service put there.
  mustExist('project/android/app/google-services.json');
  mustExist('project/ios/KelvoraforProfessionals/GoogleService-Info.plist');
  mustExist('project/ios/OneSignalNotificationServiceExtension/NotificationService.swift');
  mustGiveReasons('project/ios/KelvoraforProfessionals/Info.plist');
  console.log('Both phone builds are in order.');
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
} finally {
  rmSync(workshop, { recursive: true, force: true });
}
