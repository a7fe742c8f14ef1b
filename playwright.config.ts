import {defineConfig} from '@playwright/test';

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'build/journeys',
  fullyParallel: true,
  workers: 4,
  timeout: 30_000,
  forbidOnly: Boolean(process.env.CI),
  reporter: 'list',
});
