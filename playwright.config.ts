import {defineConfig} from '@playwright/test';
import {sandboxEnvironment} from './tools/environment';

// The sandbox's servers know the same settings as the builds that talk to them.
Object.assign(process.env, sandboxEnvironment());

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './tools/buildMissing.js',
  outputDir: 'build/journeys',
  fullyParallel: true,
  workers: 4,
  // A step that can't be done fails with its own line, long before the whole journey does on a busy machine.
  timeout: 180_000,
  use: {actionTimeout: 10_000},
  expect: {timeout: 10_000},
  forbidOnly: Boolean(process.env.CI),
  reporter: 'list',
});
