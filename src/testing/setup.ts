import * as streams from 'node:stream/web'
import { afterAll, expect, vi } from 'vitest'

// What servers need of Node's own.
Object.assign(globalThis, streams)

// Each test gets what it uses: one of plain logic says "@vitest-environment node" at its top and has no page, and only
// a ".tsx" draws.
const { getState } = expect
if (typeof window !== 'undefined') await import('./page')
if (getState().testPath?.endsWith('.tsx')) await import('./drawing')

// Slow machines are no fault: what never comes still is.
const { waitFor } = vi
vi.waitFor = (callback, options = {}) =>
  waitFor(callback, { timeout: 20_000, ...(typeof options === 'number' ? { timeout: options } : options) })

// Code that is still on its way would run when the page has gone.
afterAll(() => vi.dynamicImportSettled())
