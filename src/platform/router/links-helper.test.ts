import { beforeAll, expect, it } from 'vitest'
import { setGlobalConfigData } from '~/platform/environment'
import { configurationService } from '~/platform/requests/configuration-service'
import { linksHelper } from './links-helper'
import { registerRoutes } from './router'

const here = window.location.origin

beforeAll(() => {
  setGlobalConfigData({ instanceUrl: 'https://pellandry.example' })
  configurationService.refreshUrls()
  const component = async () => ({ default: () => null })
  registerRoutes([
    { name: 'browse', url: '/browse', component },
    { name: 'browse.places', url: '/places', component },
  ])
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

it.each([
  ['pellandry.example/console/#!/browse/places?floor=2', '/console/#!/browse/places?floor=2', false],
  ['/console/#!/browse/nowhere', undefined, false],
  ['intranet.example/menu', 'https://intranet.example/menu', true],
  ['http://intranet.example', 'http://intranet.example', true],
  ['intranet.example:8080', 'https://intranet.example:8080', true],
  ['mailto:maya@pellandry.example', 'mailto:maya@pellandry.example', false],
  ['tel:+31201234567', 'tel:+31201234567', false],
  ['msteams://l/chat', 'msteams://l/chat', false],
  ['javascript://%0aalert(1)', undefined, false],
  ['javascript:alert(1)', undefined, false],
  ['data:text/html,<script>alert(1)</script>', undefined, false],
  [null, undefined, false],
])('a tile with the address %j leads to %j, in a page of its own: %s', (address, href, isBeside) => {
  window.history.replaceState(null, '', '/console/')
  const target = linksHelper.getLinkTarget(address)
  expect([target?.href, target?.target === '_blank']).toEqual([href, isBeside])
})

it('gives others no link to an address that only this device knows', () => {
  const { isEmployeeAppOrigin } = linksHelper
  expect(isEmployeeAppOrigin('news.pellandry.example', 'https://news.pellandry.example')).toBe(true)
  expect(isEmployeeAppOrigin('localhost', 'http://localhost:8010')).toBe(false)
  expect(isEmployeeAppOrigin('localhost', 'capacitor://localhost')).toBe(false)
})
