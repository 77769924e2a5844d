import { expect, test } from 'vitest'
import { describeBuild } from './console-footer'

const own = { apiUrl: '', instanceUrl: '', version: '8.1', platform: 'client 12', buildDate: '2026-11-30' }

test('the server’s own version and date go before those of the client', () => {
  expect(describeBuild(own)).toMatchObject({
    build: '8.1',
    buildDate: 'Nov 30, 26',
    buildTooltip: 'Platform: client 12',
  })
  const served = { ...own, platformVersion: '8.3.0-ac.4', releaseDate: '2026-12-02T08:00:00Z' }
  expect(describeBuild(served)).toMatchObject({
    build: '8.3',
    buildDate: 'Dec 02, 26',
    buildTooltip: 'Platform: 8.3.0-ac.4\nComponent: client 12',
  })
})
