import { expect, test, vi } from 'vitest'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { notificationHelper, toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { onTransitionLoading } from './transition-guard'

declare module '~/platform/router/states' {
  interface States {
    testNews: { tab?: string }
    testWeather: object
    testStorm: object
    testRecord: { id: string; tab?: string }
  }
}

const component = async () => ({ default: () => null })

test('failures go with their page, but what fails on the way to the next one or just before stays there', async () => {
  const failOnTheWay = async () => void notificationHelper.showError('The forecast didn’t load')
  await startInstance({ as: maya })
  registerRoutes([
    { name: 'testNews', url: '/news?tab', params: { tab: { quiet: true } }, component },
    { name: 'testWeather', url: '/weather', waitsFor: failOnTheWay, component },
  ])
  onTransitionLoading()
  const messages = () => toasts.map(({ message }) => message)

  await routerService.navigate('testNews')
  notificationHelper.showError('The news didn’t load')
  await routerService.changeParameters({ tab: 'sport' })
  expect(messages()).toEqual(['The news didn’t load'])
  const { now } = performance
  vi.spyOn(performance, 'now').mockImplementation(() => now.call(performance) + 10_000)
  await routerService.navigate('testWeather')
  expect(messages()).toEqual(['The forecast didn’t load'])
  await routerService.navigate('testNews')
  expect(messages()).toEqual(['The forecast didn’t load'])
})

test('an address that has lost the id of its record leads to the error page, which says nothing of the last one', async () => {
  await startInstance({ as: maya })
  registerRoutes([
    { name: 'testRecord', url: '/record/{id}?tab', component },
    { name: 'error', url: '/error/{code}', params: { heading: {} }, component },
  ])
  onTransitionLoading()
  await routerService.navigate('testRecord', { id: 'desk' })
  expect(routerService.getParameter('id')).toBe('desk')
  await routerService.navigate('error', { code: '401', heading: 'You may not see the users' })
  await routerService.navigate('testRecord', { id: '' })
  expect(routerService.stateParams).toMatchObject({ code: '404', heading: null })
})

test('whoever goes back to a screen that doesn’t load can try the same again', async () => {
  await startInstance({ as: maya })
  let isOffline = false
  const waitsFor = async () => {
    if (isOffline) throw new Error('No network')
  }
  registerRoutes([{ name: 'testStorm', url: '/storm', waitsFor, component }])
  router.urlService.listen()
  routerService.trackUrlChange()
  await routerService.navigate('testStorm')
  await routerService.navigate('testWeather')
  isOffline = true
  vi.spyOn(console, 'error').mockImplementation(() => {})
  window.history.back()
  await vi.waitFor(() => expect(toasts.map(({ message }) => message).join()).toContain('The page didn’t load'))
  await vi.waitFor(() => expect(window.location.hash).toBe('#!/weather'))
  isOffline = false
  window.history.back()
  await vi.waitFor(() => expect(router.globals.current.name).toBe('testStorm'))
})
