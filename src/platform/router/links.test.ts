import { beforeAll, expect, it } from 'vitest'
import { setGlobalConfigData } from '~/platform/environment'
import { configurationService } from '~/platform/requests/service-addresses'
import { linksHelper } from './links'

const here = window.location.origin

beforeAll(() => {
  setGlobalConfigData({ instanceUrl: 'https://pellandry.example' })
  configurationService.refreshUrls()
})

it.each([
  ['https://pellandry.example/console/#!/browse/post/7?tab=1', 'employee'],
  ['pellandry.example/console/#!/browse', 'employee'],
  [`${here}/console/index.html#!/browse?x=1`, 'employee'],
  ['/console/#!/browse/post/7', 'employee'],
  [`${here}/console/#!/browsers`, 'admin'],
  [`${here}/console/?next=#!/devices`, 'admin'],
  [`${here}/consoles/#!/browse`, 'none'],
  ['https://pellandry.example.evil.example/console/#!/browse', 'none'],
  ['https://evil.example/console/#!/browse', 'none'],
  ['mailto:maya@pellandry.example', 'none'],
  ['', 'none'],
])('knows whose page %j opens: %s', (address, owner) => {
  const { isEmployeeAppUrl, isAdminUrl } = linksHelper
  expect([isEmployeeAppUrl(address), isAdminUrl(address)]).toEqual([owner === 'employee', owner === 'admin'])
})

it('leads to the same page in the client that runs here', () => {
  window.history.replaceState(null, '', '/console/?embed=1#!/devices')
  const address = 'https://pellandry.example/console/index.html#!/browse/post/7?tab=1'
  expect(linksHelper.getLocalEmployeeAppPath(address)).toBe(`${here}/console/?embed=1#!/browse/post/7?tab=1`)
  expect(linksHelper.getLocalRelativeEmployeeAppPath(address)).toBe('/console/?embed=1#!/browse/post/7?tab=1')
})

it('gives others no link to an address that only this device knows', () => {
  const { isEmployeeAppOrigin } = linksHelper
  expect(isEmployeeAppOrigin('news.pellandry.example', 'https://news.pellandry.example')).toBe(true)
  expect(isEmployeeAppOrigin('localhost', 'http://localhost:8010')).toBe(false)
  expect(isEmployeeAppOrigin('localhost', 'capacitor://localhost')).toBe(false)
})
