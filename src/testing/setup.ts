import * as streams from 'node:stream/web'
import { afterAll, expect, vi } from 'vitest'
import { testPatience } from './test-patience'

// What servers need of Node's own.
Object.assign(globalThis, streams)

// Each test gets what it uses: one of plain logic says "@vitest-environment node" at its top and has no page, and only
// a ".tsx" draws.
const { getState } = expect
if (typeof window !== 'undefined') await import('./page')
if (getState().testPath?.endsWith('.tsx')) await import('./drawing')

const { waitFor, waitUntil } = vi
vi.waitFor = (callback) => waitFor(callback, { timeout: testPatience.wait })
vi.waitUntil = (callback) => waitUntil(callback, { timeout: testPatience.wait })

// Code that is still on its way would run when the page has gone.
afterAll(() => vi.dynamicImportSettled())
