/*
 * Collects measurements from a folder, runs them one after another in a single browser and prints
 * their results as a table. The modules are loaded and the web build is ensured before the browser
 * starts, so a failure there ends the run before anything is measured.
 */
import { readdirSync } from 'node:fs';
import path from 'node:path';

import { ensureWebBuild } from '../webBuild';
import type { Measurement } from './Measurement';
import { startBrowser } from './phone';

const folder = path.join(__dirname, 'measurements');

/** Whatever the files of the folder export; `npm run bench -- weekStrip` takes only the files that are named. */
async function findMeasurements(names: string[]): Promise<Measurement[]> {
  const files = readdirSync(folder).filter((file) => !names.length || names.includes(path.parse(file).name));
  const modules: Record<string, Measurement>[] = await Promise.all(
    files.map((file) => import(path.join(folder, file))),
  );
  // Takes every export for a measurement, so the files of the folder must export nothing else.
  return modules.flatMap((module) => Object.values(module));
}

const firstLine = (error: unknown) => String(error).split('\n')[0];

function printTable(lines: string[][]): void {
  const widthOf = (column: number) => Math.max(...lines.map((line) => line[column]?.length ?? 0));
  for (const line of lines) console.log(line.map((cell, column) => cell.padEnd(widthOf(column))).join('  '));
}

/** A benchmark, not a test: it passes on a slow day, too. */
async function main() {
  const measurements = await findMeasurements(process.argv.slice(2));
  ensureWebBuild();
  const browser = await startBrowser();
  const lines = [['', 'Goal', 'Measured: the median, and how far the runs lie apart']];
  // Taken off its object here, `measure` is called without `this` and must not rely on it.
  for (const { name, goal = '', measure } of measurements) {
    console.log(`Measuring: ${name} …`);
    // A failure becomes the text of its own line, and the remaining measurements still run.
    const result = await measure(browser).catch((error: unknown) => `not measured. ${firstLine(error)}`);
    lines.push([name, goal, result]);
  }
  await browser.close();
  console.log();
  printTable(lines);
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
