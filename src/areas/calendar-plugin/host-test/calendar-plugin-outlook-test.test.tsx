import { fireEvent, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../routes'
import { mapAttendeeToOutlookFormat, mapResources } from './test-host'

let pane: Window
let sent: { eventName: string; promiseId?: string; data: unknown }[]

beforeAll(() => registerRoutes(definedRoutes))
beforeEach(async () => {
  await startInstance({ people: [jonas, maya], locations, as: jonas })
  drawScreens()
  await routerService.navigate('plugins.outlooktest')
  const frame = (await screen.findByTitle('The pane')) as HTMLIFrameElement
  pane = frame.contentWindow ?? window
  sent = []
  pane.postMessage = (message: (typeof sent)[number]) => void sent.push(message)
})
afterEach(() => document.body.replaceChildren())

const say = (message: object, source: Window = pane) =>
  window.dispatchEvent(new MessageEvent('message', { data: message, origin: window.location.origin, source }))
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))
const me = { email: jonas.email, name: 'Jonas Lindqvist', isOrganizer: true }

test.each([
  ['Report the place', 'OnResourcesChanged', [[]]],
  ['Report a typed place', 'OnResourcesChanged', [[], [{ type: 'name', value: 'Unsupported Location' }]]],
  ['Report an unknown room', 'OnResourcesChanged', [[], [{ type: 'email', value: expect.any(String) }]]],
  ['Report the people', 'OnAttendeesChanged', [[me]]],
  ['Report the organizer', 'OnOrganizerChanged', [{ displayName: me.name, emailAddress: me.email }]],
  ['Report the time', 'OnScheduleChanged', [{ start: expect.any(String), isAllDay: false, recurrence: null }]],
])('“%s” sends %s', async (button, eventName, data) => {
  press(button)
  await waitFor(() => expect(sent).toMatchObject(data.map((one) => ({ message: 'Plugin', eventName, data: one }))))
})

test('the pane asks about the meeting, and is asked whether it can go out; strangers aren’t heard', async () => {
  say({ eventName: 'GetCurrentEvent', promiseId: '1' }, window)
  say({ eventName: 'GetCurrentEvent', promiseId: '2' })
  await waitFor(() => expect(sent).toMatchObject([{ promiseId: '2', data: { attendees: [me], resources: [] } }]))

  say({ eventName: 'UpdateResources', promiseId: '3', data: [{ id: 'birch', name: 'Birch', location: 'Floor 2' }] })
  say({ eventName: 'GetCurrentEvent', promiseId: '4' })
  const resources = [{ type: 'resourceId', value: 'birch' }]
  await waitFor(() => expect(sent.at(-1)).toMatchObject({ promiseId: '4', data: { resources } }))

  press('Ask whether it can go out')
  expect(sent.at(-1)?.eventName).toBe('ValidateEvent')
  const reason = { type: 'error', code: 'NotAvailable', message: 'Birch is taken.' }
  say({ eventName: 'ValidateEvent', data: { isSuccess: false, message: [reason] } })
  await screen.findByText('Not Available: Birch is taken.')
  expect(screen.getAllByRole('listitem').map(({ textContent }) => textContent)).toEqual([
    'ValidateEvent',
    'GetCurrentEvent',
    'UpdateResources',
    'GetCurrentEvent',
  ])
})

test('whoever leaves the page takes the pretended calendar along', async () => {
  expect(integrationDetails.read()?.sessionData?.type).toBe('outlookplugin')
  document.body.replaceChildren()
  await routerService.navigate('plugins.googlecalendar')
  await vi.waitFor(() => expect(integrationDetails.read()).toBeUndefined())
})

test('places and people become what calendars write', () => {
  expect(
    mapResources([
      { id: 'birch', email: 'birch@rooms.example' },
      { email: 'birch@rooms.example' },
      { id: 'cafe', name: 'Café', isExternal: true },
    ]),
  ).toEqual([
    { type: 'resourceId', value: 'birch' },
    { type: 'email', value: 'birch@rooms.example' },
    { type: 'name', value: 'Café' },
  ])
  expect(mapAttendeeToOutlookFormat([{ name: 'Elif', value: 'elif@norwick.example' }], me)[0]).toEqual({
    email: 'elif@norwick.example',
    name: 'Elif',
    isOptional: false,
    isOrganizer: false,
  })
})
