import {defineConfig} from '@playwright/test';
import {sandboxEnvironment} from './tools/environment';

// The journeys start the sandbox's servers, which must have the same settings as the builds. Servers, browsers and played phones
// are all in one time zone, or they would disagree about the day.
Object.assign(process.env, sandboxEnvironment(), {TZ: 'Asia/Shanghai'});

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './tools/buildOutdated.js',
  outputDir: 'build/journeys',
  fullyParallel: true,
  workers: 4,
  // On a busy machine a whole journey may take minutes. A single step that fails is reported after ten seconds, with its line.
  timeout: 180_000,
  // Once in some hundred runs, a page of Chromium stops in the middle of a journey: its main thread waits for a lock forever,
  // though no script runs. So a journey that fails is run once more. If it passes then, the report calls it flaky: a journey that
  // often is has found a fault.
  retries: 1,
  use: {actionTimeout: 10_000},
  expect: {timeout: 10_000},
  forbidOnly: Boolean(process.env.CI),
  reporter: 'list',
});
