import { ensureWebBuild } from '../webBuild';
import { bundleSize } from './bundleSize';
import { fullDay } from './fullDay';
import type { Measurement } from './Measurement';
import { nextDay, nextWeek } from './nextPage';
import { startBrowser } from './phone';
import { signInForm } from './signInForm';
import { tabMemory } from './tabMemory';
import { thousandActivities } from './thousandActivities';
import { todaysList } from './todaysList';
import { weekStrip } from './weekStrip';

const measurements: Measurement[] = [
  signInForm,
  todaysList,
  thousandActivities,
  fullDay,
  nextDay,
  nextWeek,
  weekStrip,
  tabMemory,
  bundleSize,
];

const firstLine = (error: unknown) => String(error).split('\n')[0];

function printTable(lines: string[][]): void {
  const widths = lines[0].map((_, column) => Math.max(...lines.map((line) => line[column].length)));
  for (const line of lines) console.log(line.map((cell, column) => cell.padEnd(widths[column])).join('  '));
}

/** A benchmark, not a test: it passes on a slow day, too. */
async function main() {
  ensureWebBuild();
  const browser = await startBrowser();
  const lines = [['', 'Goal', 'Measured: the median, and how far the runs lie apart']];
  for (const { name, goal = '', measure } of measurements) {
    console.log(`Measuring: ${name} …`);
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
