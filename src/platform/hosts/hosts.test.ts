import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setGlobalConfigData } from '~/platform/environment'
import { configurationService } from '~/platform/requests/configuration-service'
import { canReachContainer, rememberContainer } from './container'
import { integrationDetails } from './integration-details'
import { integrationHelper } from './integration-helper'
import { pluginHelper } from './plugin-helper'
import { framedPages, receiveMessages } from './window-messages'

const calendar = 'https://calendar.example'
/** What the program around the client has received, and for which origin it was meant. */
let sent: [message: Record<string, unknown>, origin: string][]
let container: Window

beforeEach(() => {
  vi.useFakeTimers()
  setGlobalConfigData({ containerOrigins: [calendar], instanceUrl: 'https://pellandry.example' })
  configurationService.refreshUrls()
  sent = []
  container = addFrame()
  container.postMessage = (message: Record<string, unknown>, origin: unknown) =>
    void sent.push([message, String(origin)])
  Object.assign(window, { opener: container })
  openedBy(calendar)
  integrationDetails.write({ sessionData: { type: 'outlookplugin', action: 'crossLaunchPluginPlaces' } })
})
afterEach(() => {
  vi.runAllTimers()
  vi.useRealTimers()
  document.body.replaceChildren()
})

function addFrame(): Window {
  const frame = document.body.appendChild(document.createElement('iframe'))
  return frame.contentWindow ?? window
}

function openedBy(origin: string): void {
  sessionStorage.removeItem('containerOrigin')
  Object.defineProperty(document, 'referrer', { value: `${origin}/some/page`, configurable: true })
  rememberContainer()
}

function say(data: object, { origin = calendar, source = container } = {}): void {
  window.dispatchEvent(new MessageEvent('message', { data, origin, source }))
  vi.advanceTimersByTime(0)
}

test.each([
  ['listed', calendar, true],
  ['the instance’s', 'https://pellandry.example', true],
  ['the page’s own', 'http://127.0.0.1', true],
  ['anybody’s', 'https://elsewhere.example', false],
  ['nearly listed', 'https://calendar.example.elsewhere.example', false],
])('messages leave only for known origins: %s', (_, origin, isKnown) => {
  openedBy(origin)
  pluginHelper.notifyContainer('PageReady')
  expect(canReachContainer()).toBe(isKnown)
  expect(sent).toEqual(isKnown ? [[{ message: 'PluginContainer', eventName: 'PageReady' }, origin]] : [])
})

test('the container is the one that opened the client first, whatever page leads back to it', () => {
  Object.defineProperty(document, 'referrer', { value: 'https://pellandry.example/app/login.aspx', configurable: true })
  rememberContainer()
  pluginHelper.notifyContainer('PageReady')
  expect(sent[0]?.[1]).toBe(calendar)
})

function ask() {
  const answer = pluginHelper.post('GetCommonId', { of: 'this meeting' })
  return { answer, promiseId: sent.at(-1)?.[0].promiseId }
}

test('a request is answered, refused, or given up after a while', async () => {
  const [first, second, third] = [ask(), ask(), ask()]
  say({ message: 'Plugin', promiseId: second.promiseId, data: 'no such meeting', hasError: true })
  say({ message: 'Plugin', promiseId: first.promiseId, data: { commonId: '12' } })
  await expect(first.answer).resolves.toEqual({ commonId: '12' })
  await expect(second.answer).rejects.toBe('no such meeting')

  vi.advanceTimersByTime(60_000)
  await expect(third.answer).rejects.toBeUndefined()
})

test('a handler hears every event of the container once, and nothing from anybody else', () => {
  const heard: unknown[] = []
  const handler = (data: unknown) => heard.push(data)
  pluginHelper.subscribe('OnScheduleChanged', handler)
  pluginHelper.subscribe('OnScheduleChanged', handler)
  const event = { message: 'Plugin', eventName: 'OnScheduleChanged' }
  say({ ...event, data: 1 })
  say({ ...event, data: 2 })
  say({ ...event, data: 'other origin' }, { origin: 'https://elsewhere.example' })
  say({ ...event, data: 'other window' }, { source: addFrame() })
  say({ ...event, data: 'for another program', message: 'Integration' })
  say({ ...event, data: 'another event', eventName: 'OnAttendeesChanged' })
  pluginHelper.unsubscribe('OnScheduleChanged', handler)
  say({ ...event, data: 3 })
  expect(heard).toEqual([1, 2])
})

test('only the program that opened the client is served, and another one’s settings are forgotten', async () => {
  pluginHelper.setDetails({ capabilities: ['Größe', '日本'] })
  expect(pluginHelper.getDetails()).toEqual({ capabilities: ['Größe', '日本'] })
  expect([pluginHelper.isEnabled(), integrationHelper.isEnabled()]).toEqual([true, false])
  await expect(integrationHelper.post('Timeout')).rejects.toBeUndefined()

  integrationDetails.write({ sessionData: { type: 'microsoftteamsemployeeapp' } })
  expect([pluginHelper.isEnabled(), integrationHelper.isEnabled()]).toEqual([false, true])
  expect(pluginHelper.getDetails()).toBeUndefined()
})

test('the address says which program opens the client, also in the address that a sign-in leads back to', () => {
  window.history.replaceState(null, '', `?ReturnUrl=${encodeURIComponent('/console/?a=1&integrationType=gcalplugin')}`)
  expect(pluginHelper.isSupported()).toBe(true)
  expect(integrationHelper.getIntegrationType(sessionStorage)).toBe('gcalplugin')
  window.history.replaceState(null, '', '/console/')
  expect(pluginHelper.isSupported()).toBe(false)
  expect(integrationHelper.getIntegrationType(sessionStorage)).toBe('outlookplugin')
  expect(integrationHelper.getIntegrationType(localStorage)).toBe(false)
})

test('pages in frames are heard when they are ours, with the windows that they open', () => {
  Object.assign(window, { opener: null })
  const heard: unknown[] = []
  const stop = receiveMessages({ from: framedPages, read: (data) => data, handle: (data) => heard.push(data) })
  const frame = addFrame()
  const popUp = addFrame()
  popUp.frameElement?.remove()
  Object.assign(popUp, { opener: frame })
  const ours = { origin: 'http://127.0.0.1', source: frame }
  say({ from: 'frame' }, ours)
  say({ from: 'pop-up' }, { ...ours, source: popUp })
  say({ from: 'frame without an origin' }, { ...ours, origin: 'null' })
  say({ from: 'frame of somebody else' }, { ...ours, origin: calendar })
  say({ from: 'this page' }, { ...ours, source: window as Window })
  stop()
  say({ from: 'frame, too late' }, ours)
  expect(heard).toEqual([{ from: 'frame' }, { from: 'pop-up' }])
})
