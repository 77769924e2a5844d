import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import type { Organisation } from '~instance/core/data'
import { newRecord } from '~instance/core/table'
import { place } from '~instance/places/place'
import { visitor } from '~instance/visitors/visitor'
import { getVisitorCode } from '~/data/visitors/visitor-code'
import { visitorsApiService } from '~/data/visitors/visitors-api-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { sessionService } from '~/platform/session/session-service'
import { toasts } from '~/platform/toasts'
import { takeWayIn } from '~/start/ways-in'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import { readVisitorCode } from '../reception/scanned-codes'
import '~/kit/dialogs'
import '~/parts/checkpoints/dialogs'
import '../routes'

registerRoutes(definedRoutes)

const priya = visitor({ firstName: 'Priya', lastName: 'Raman', email: 'priya@raman.example', visitorType: 'guest' })
const kilnRoom = place({
  name: 'Kiln room',
  locationId: harbourHouse.id,
  reservationRules: [
    {
      id: 'line',
      name: 'Stay behind the line',
      category: 'Checkpoint',
      type: 'Consent',
      value: { html: '<p>Stay behind the line.</p>' },
      attendeeUserTypes: ['External'],
      attendeeCompliance: 'RemoveAttendance',
    },
  ],
})
const company = {
  ...newRecord(),
  id: 'company',
  order: 0,
  displayName: 'Company',
  type: 'TextBox',
  target: 'Visitor',
  isRequired: true,
}
const soon = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString()

/** Jonas has invited Priya, and she has opened the link in her mail. */
async function openInvitation(more: Organisation = {}) {
  const { data, network } = await startInstance({
    locations,
    places: [kilnRoom],
    visitors: [priya],
    as: jonas,
    ...more,
  })
  await visitorsApiService.createInvite({
    hosts: [{ userId: jonas.id }],
    resourceIds: [kilnRoom.id],
    startAt: soon(30),
    endAt: soon(90),
    visitors: [{ visitorId: priya.id, email: priya.email }],
  })
  const [, link = ''] = /href="(\/console\/[^"]+)"/.exec(data.mails.all()[0]?.body ?? '') ?? []
  sessionStorage.clear()
  window.history.replaceState(null, '', link.replaceAll('&amp;', '&'))
  await takeWayIn()
  window.history.replaceState(null, '', '/console/#!/guests/visitors/pre-registration')
  await takeWayIn()
  await sessionService.refreshUserSession()
  const { visitorid, eventId } = guestAccessHelper.getDetails()?.parameters ?? {}
  const show = async (parameters: { visitorid?: string; eventId?: string } = { visitorid, eventId }) => {
    await act(() => routerService.navigate('guests.visitors.preregistration', parameters))
    return drawScreens()
  }
  return { data, network, eventId, show }
}

test('a visitor accepts, tells what is missing, agrees to the rules, and has their code', async () => {
  const { data, network, show } = await openInvitation({ visitorFields: [company] })
  await show()
  const tap = async (name: string) => userEvent.click(await screen.findByRole('button', { name }))

  network.troubles = [{ request: '/accept', effect: 'fails' }]
  await tap('Accept invitation')
  await waitFor(() => expect(toasts.map(({ message }) => message)).toEqual([expect.stringContaining('answer')]))
  network.troubles = []
  await tap('Accept invitation')

  await tap('Complete my details')
  await userEvent.type(await screen.findByRole('textbox', { name: /Company/ }), 'Raman Glazes')
  await tap('Save my details')
  await tap('Go through it now')
  await userEvent.click(await screen.findByRole('button', { name: /agree|accept/i }))

  await screen.findByRole('img', { name: 'Your code for the reception' })
  expect(readVisitorCode(getVisitorCode('R7') ?? '')).toEqual({ code: 'R7' })
  expect(data.visitors.get(priya.id).customFields).toMatchObject([{ id: 'company', value: 'Raman Glazes' }])
  expect(data.checkpoints.all()).toMatchObject([{ status: 'Pass' }])
  expect(screen.getByRole('radio', { name: 'Yes' }).ariaChecked).toBe('true')
})

test('where registration was switched off, a visitor misses nothing', async () => {
  const { data, show } = await openInvitation({
    visitorFields: [company, { ...company, id: 'badge', target: 'Host' }],
    places: [{ ...kilnRoom, reservationRules: [] }],
  })
  for (const { id } of data.bookings.all()) data.bookings.change(id, { forVisitors: { disablePreRegistration: true } })
  await show()
  await userEvent.click(await screen.findByRole('button', { name: 'Accept invitation' }))
  await screen.findByRole('heading', { name: 'Show this code when you arrive' })
  expect(screen.queryByText('Still missing')).toBeNull()
  screen.getByText('Hold it before the tablet at the reception.')
})

test('says so when a visit is cancelled, and refuses the ids of others', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const { data, eventId, show } = await openInvitation()
  const refused = await show({ visitorid: 'somebody-else', eventId })
  await screen.findByText(/have access/)
  refused.unmount()

  for (const { id } of data.bookings.all()) data.bookings.change(id, { cancelledAt: new Date().toISOString() })
  await show()
  await screen.findByRole('heading', { name: 'This visit was canceled' })
  expect(screen.queryByRole('button', { name: 'Accept invitation' })).toBeNull()
})

test('whose link has ended meanwhile reads so when they save, and isn’t asked whether to go on', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const { data, show } = await openInvitation({ visitorFields: [company] })
  await show()
  await userEvent.click(await screen.findByRole('button', { name: 'Edit' }))
  await userEvent.type(await screen.findByRole('textbox', { name: /Company/ }), 'Raman Glazes')
  data.logins.all().forEach(({ id }) => data.logins.change(id, { hasEnded: true }))
  await userEvent.click(screen.getByRole('button', { name: 'Save my details' }))
  await screen.findByRole('heading', { name: 'This link is over' })
})
