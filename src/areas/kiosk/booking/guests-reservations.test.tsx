import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import type { Organisation } from '~instance/core/data'
import { fromNow } from '~instance/core/times'
import { place } from '~instance/places/place'
import { resourceLink } from '~instance/places/resource-link'
import { booking } from '~instance/reservations/booking'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { clearLoginDetails } from '~/platform/session/login-details'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import '~/parts/checkpoints/dialogs'
import '../routes'

registerRoutes(definedRoutes)

const booth = place({
  name: 'Booth',
  locationId: harbourHouse.id,
  reservationRules: [
    { id: 'guests', name: 'Guests', category: 'Constraint', type: 'AllowGuestAccess', value: { passcode: 'KILN' } },
  ],
})
const link = resourceLink({ resourceId: booth.id })

async function scanCode(more: Organisation = {}) {
  vi.spyOn(console, 'error').mockReturnValue()
  const instance = await startInstance({ as: jonas, locations, places: [booth], resourceLinks: [link], ...more })
  clearLoginDetails()
  guestAccessHelper.setDetails({ parameters: { resourceLinkId: link.id } })
  await act(() => routerService.navigate('guests.reservations'))
  drawScreens()
  return instance
}

const typePasscode = async () => userEvent.type(await screen.findByRole('textbox', { name: 'Passcode' }), 'kiln{Enter}')
const tap = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }))

test('a guest books the place once, and a session that ends costs them nothing but the passcode', async () => {
  const { data, network } = await scanCode()
  network.troubles = [{ request: '/sessions', effect: 'fails' }]
  await typePasscode()
  await screen.findByText(/No answer came/)
  network.troubles = []
  await tap('Continue')

  await userEvent.click(await screen.findByRole('radio', { name: '45 mins' }))
  data.linkSessions.all().forEach(({ id }) => data.linkSessions.remove(id))
  await tap(/^Book Booth until/)
  await typePasscode()
  expect((await screen.findByRole('radio', { name: '45 mins' })).ariaChecked).toBe('true')

  network.troubles = [{ request: '/reservations', effect: 'is done, but its answer is lost' }]
  await tap(/^Book Booth until/)
  await screen.findByRole('heading', { name: /Booth is yours until/ })
  expect([data.bookings.all().length, toasts.length]).toEqual([1, 0])
  await tap('End it now')
  await screen.findByRole('heading', { name: 'Booth is free' })
  await waitFor(() => expect(Date.parse(data.bookings.all()[0]?.endAt ?? '')).toBeLessThanOrEqual(Date.now()))
})

test('a guest first agrees to what the place asks of everybody', async () => {
  const rule = {
    id: 'log',
    name: 'Write it down',
    category: 'Checkpoint',
    type: 'Consent',
    value: { html: '<p>Whoever fires the kiln writes it down.</p>' },
    validTo: 10,
    validToOption: 'AfterEventStart' as const,
  }
  const kiln = { ...booth, reservationRules: [...(booth.reservationRules ?? []), rule] }
  const { data } = await scanCode({ places: [kiln] })
  await typePasscode()
  await tap(/^Book Booth until/)
  await tap('Go through it now')
  await tap('Accept')
  await screen.findByRole('heading', { name: /Booth is yours until/ })
  expect(data.checkpoints.all()).toMatchObject([{ status: 'Pass' }])
})

test('of what others have booked, guests see only the time', async () => {
  const secret = booking({
    title: 'Secret glaze',
    resourceIds: [booth.id],
    attendeeIds: [jonas.id],
    startAt: fromNow({ minutes: -10 }),
    endAt: fromNow({ minutes: 20 }),
  })
  await scanCode({ bookings: [secret] })
  await typePasscode()
  await screen.findByRole('heading', { name: /Booth is taken until/ })
  expect(document.body.textContent).not.toMatch(/Secret|Jonas/)
  expect(screen.queryByRole('button', { name: /End|Book/ })).toBeNull()
})
