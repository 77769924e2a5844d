import { fileURLToPath } from 'node:url'
import react from '@vitejs/plugin-react'
import { vanillaExtractPlugin } from '@vanilla-extract/vite-plugin'
import { defineConfig } from 'vitest/config'
import { codeBudget } from './build/code-budget.ts'
import { codeGroups } from './build/code-groups.ts'
import { demoInstance } from './build/demo-instance.ts'
import { filesOfScreens } from './build/files-of-screens.ts'
import { firstScript } from './build/first-script.ts'
import { languageFiles } from './build/language-files.ts'
import { warningsFail } from './build/warnings-fail.ts'
import { testPatience } from './src/testing/test-patience.ts'

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig(({ command }) => ({
  // Relative in the build, so that the same files work under an instance's /console/ and inside a phone app.
  base: command === 'build' ? './' : '/',
  appType: 'mpa',
  resolve: {
    alias: {
      '~': folder('./src'),
      '~instance': folder('./instance'),
      'prop-types': folder('./build/no-prop-types.ts'),
    },
  },
  plugins: [
    react(),
    vanillaExtractPlugin(),
    languageFiles(),
    demoInstance({ address: process.env.INSTANCE }),
    codeGroups(),
    filesOfScreens(),
    firstScript(),
    codeBudget({ firstScript: 196, homePage: 288, homePageFiles: 18, nextScreenFiles: 60 }),
    warningsFail(),
  ],
  server: { port: 5173, host: '127.0.0.1', open: '/console/' },
  build: {
    assetsDir: 'console/assets',
    license: { fileName: 'console/licenses/libraries.md' },
    rolldownOptions: {
      input: {
        console: folder('./console/index.html'),
        // Small pages beside the console: around it on a home screen, and in a frame while somebody books.
        mobile: folder('./console/mobile/index.html'),
        covid: folder('./console/html/covid/index.html'),
        covidform: folder('./console/images/covidform/index.html'),
      },
      // The router's modules only declare things, so those that nobody uses can stay away. Its package doesn't say so.
      treeshake: { moduleSideEffects: [{ test: /\/@uirouter\//, sideEffects: false }] },
      // The kit page holds every control, also those that others load on use.
      checks: { ineffectiveDynamicImport: false },
    },
    chunkSizeWarningLimit: 1000,
  },
  test: {
    // What a process keeps of the files before grows to several gigabytes. Projects can't say this themselves.
    vmMemoryLimit: '1GB',
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['{src,instance,build}/**/*.test.{ts,tsx}'],
          // Each file has modules and a page of its own, in a process that others have used: starting one anew, with
          // jsdom, would take twice the time of all tests.
          pool: 'vmForks',
          environment: 'jsdom',
          environmentOptions: { jsdom: { url: 'http://127.0.0.1/console/' } },
          setupFiles: ['src/testing/setup.ts'],
          testTimeout: testPatience.test,
          hookTimeout: testPatience.test,
          expect: { poll: { timeout: testPatience.wait } },
        },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          include: ['e2e/**/*.test.ts'],
          benchmark: { include: ['e2e/**/*.bench.ts'] },
          testTimeout: testPatience.test,
          hookTimeout: testPatience.test,
          expect: { poll: { timeout: testPatience.wait } },
          // Several browsers at once can starve one of them on a small machine. `npm test` names what needed it.
          retry: 1,
        },
      },
    ],
  },
}))
