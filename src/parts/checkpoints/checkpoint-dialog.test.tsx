import { fireEvent, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { newRecord } from '~instance/core/table'
import type { MenuItem, WorkplaceService } from '~instance/workplace-services/workplace-service'
import type { Checkpoint } from '~/data/reservations/rules/checkpoint'
import { reservationClient } from '~/data/reservations/bookings/reservation-client'
import type { Reservation } from '~/data/reservations/bookings/reservation'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import DialogHost from '~/kit/overlays/dialog-host'
import { modalService, openDialogs } from '~/platform/dialogs'
import { toasts } from '~/platform/toasts'
import { startInstance, whenAnswered } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '~/kit/dialogs'
import './dialogs'
import './screens'
// As a value too, so that no test waits for its code.
import './checkpoint-dialog'
import './visitor-checkpoint-dialog'

const rule = (type: string, details: Partial<ReservationRule> = {}): ReservationRule => ({
  id: type,
  name: `The ${type}`,
  category: 'Checkpoint',
  type,
  value: { html: `<p>About the ${type}</p>` },
  ...details,
})

const kitchen: WorkplaceService = { ...newRecord(), name: 'Kitchen', status: 'Active' }
const food = { ...newRecord(), name: 'Food', serviceId: kitchen.id }
const soup: MenuItem = {
  ...newRecord(),
  name: 'Soup',
  serviceId: kitchen.id,
  categoryId: food.id,
  menuIds: ['lunch'],
  price: { amount: 2.5, currency: 'EUR' },
  photo: null,
  isInStock: true,
}
const lunch = (organizerCompliance: string) =>
  rule('Service', { value: { serviceId: kitchen.id, menuId: 'lunch' }, organizerCompliance })

/** Jonas books, Maya comes along. */
async function book(...reservationRules: ReservationRule[]) {
  openDialogs.clear()
  const birch = place({ name: 'Birch', locationId: harbourHouse.id, reservationRules })
  const instance = await startInstance({
    locations,
    places: [birch],
    people: [maya],
    workplaceServices: [kitchen],
    menuCategories: [food],
    menuItems: [
      soup,
      { ...soup, ...newRecord(), name: 'Cake', menuIds: ['tea'] },
      { ...soup, ...newRecord(), name: 'Pie', isInStock: false },
    ],
    as: jonas,
  })
  const from = Date.now() + 86_400_000
  const booked = await reservationClient.createReservation({
    resources: [{ id: birch.id }],
    attendees: [{ userId: maya.id }],
    startAt: new Date(from).toISOString(),
    endAt: new Date(from + 3_600_000).toISOString(),
  })
  drawWithTexts(<DialogHost />)
  return { ...instance, id: booked!.id }
}

const read = async (id: string) => (await reservationClient.getReservation(id))!
const openFor = (reservation: Reservation) =>
  browseReservationUIService.openCheckpointModal(reservation).then(
    () => 'confirmed',
    () => 'dismissed',
  )
const click = async (name: string) => userEvent.click(await screen.findByRole('button', { name }))
const mine = ({ checkpoints }: { checkpoints: Checkpoint[] }) =>
  checkpoints.filter(({ targets }) => targets[0]?.userId === jonas.id).map(({ status }) => status)

test('each step is saved at once, a failed one stays, and the last one confirms the reservation', async () => {
  const { id, network } = await book(rule('Notice'), rule('Consent'))
  const reservation = await read(id)
  const answer = openFor(reservation)

  network.troubles.push({ request: 'PATCH', effect: 'fails' })
  await click('Got it')
  await waitFor(() => expect(toasts.at(-1)?.message).toBe('Failed to save the checkpoint status'))
  expect(mine(reservation)).toEqual(['Pending', 'Pending'])

  network.troubles.length = 0
  await click('Got it')
  await screen.findByRole('heading', { name: 'The Consent' })
  expect(mine(await read(id))).toEqual(['Pending'])
  await waitFor(() => expect(screen.getByRole('button', { name: 'Decline' })).toHaveProperty('disabled', false))
  await click('Accept')
  expect(await answer).toBe('confirmed')
  expect(mine(reservation)).toEqual(['Pass', 'Pass'])
})

test('declining asks those first who would lose their reservation or their place in it', async () => {
  const { id, data, signInAs } = await book(
    rule('Consent', { organizerCompliance: 'Required', attendeeCompliance: 'RemoveAttendance' }),
  )
  await signInAs(maya)
  const hers = openFor(await read(id))
  await click('Decline')
  await screen.findByText(/your attendance will be remove/)
  await click('OK')
  await screen.findByText('You can’t take part without it.')
  await click('Close')
  expect(await hers).toBe('dismissed')
  expect(data.bookings.all()[0]?.attendees.some(({ userId }) => userId === maya.id)).toBe(false)

  await signInAs(jonas)
  const his = openFor(await read(id))
  await click('Decline')
  await screen.findByText(/your reservation will be canceled/)
  await userEvent.click(screen.getAllByRole('button', { name: 'Cancel' }).at(-1)!)
  expect(data.bookings.all()).toHaveLength(1)
  await click('Decline')
  await click('OK')
  await screen.findByRole('heading', { name: 'Checkpoint Failed' })
  await waitFor(() => expect(data.bookings.all()).toHaveLength(0))
  await click('Close')
  expect(await his).toBe('dismissed')
})

test('an optional step can be declined without a question', async () => {
  const { id } = await book(rule('Consent', { organizerCompliance: 'Optional' }))
  const answer = openFor(await read(id))
  await click('Decline')
  expect(await answer).toBe('confirmed')
})

test('a form is done when its own frame says so, and nobody else', async () => {
  const { id, data } = await book(rule('Form', { value: { url: 'https://forms.example/kiln' } }))
  const answer = openFor(await read(id))
  const frame = await screen.findByTitle<HTMLIFrameElement>('The Form')
  const say = (source: Window | null, origin: string) =>
    fireEvent(
      window,
      new MessageEvent('message', {
        source,
        origin,
        data: { status: 'PASS', inputResponses: [{ name: 'ware', value: 'Bowls' }], customLabels: ['hot'] },
      }),
    )
  say(window, 'https://forms.example')
  say(frame.contentWindow, 'https://other.example')
  await whenAnswered()
  expect(mine(await read(id))).toEqual(['Pending'])

  say(frame.contentWindow, 'https://forms.example')
  expect(await answer).toBe('confirmed')
  expect(data.checkpoints.all().find(({ personId }) => personId === jonas.id)).toMatchObject({
    status: 'Pass',
    inputResponses: [{ name: 'ware', value: 'Bowls' }],
    customLabels: ['hot'],
  })
})

test('an order settles its checkpoint, and a required one that waits leaves the reservation unconfirmed', async () => {
  const { id, data } = await book(lunch('Required'))
  const later = openFor(await read(id))
  await click('Order later')
  expect(await later).toBe('dismissed')

  const reservation = await read(id)
  const answer = openFor(reservation)
  await click('Order now')
  await userEvent.click(await screen.findByRole('button', { name: /^Soup/ }))
  for (const other of ['Cake', 'Pie']) expect(screen.queryByText(other)).toBeNull()
  await click('Increase')
  await click('Add · € 5.00')
  await click('2 items · € 5.00')
  await click('One Soup more')
  await click('Order')
  expect(await answer).toBe('confirmed')
  expect(mine(reservation)).toEqual(['Pass'])
  expect(data.serviceOrders.all()).toMatchObject([{ reservationId: id, items: [{ name: 'Soup', amount: 3 }] }])
})

test('an order whose answer is lost has arrived, and isn’t cooked twice', async () => {
  const { id, data, network } = await book(lunch('Required'))
  const answer = openFor(await read(id))
  await click('Order now')
  await userEvent.click(await screen.findByRole('button', { name: /^Soup/ }))
  await click('Add · € 2.50')
  await click('1 item · € 2.50')
  network.troubles = [{ request: 'POST /api/v3/ancillary/orders', effect: 'is done, but its answer is lost' }]
  await click('Order')
  expect(await answer).toBe('confirmed')
  expect(data.serviceOrders.all()).toHaveLength(1)
})

test('nobody loses a filled cart by a stray tap, and what was ordered can be looked up', async () => {
  const { id } = await book(lunch('Optional'))
  const answer = openFor(await read(id))
  await click('Order now')
  await userEvent.click(await screen.findByRole('button', { name: /^Soup/ }))
  await click('Add · € 2.50')
  await userEvent.keyboard('{Escape}')
  await click('Continue editing')
  await click('1 item · € 2.50')
  await click('Order')
  expect(await answer).toBe('confirmed')

  const reservation = await read(id)
  const completedCheckpoint = reservation.events[0]?.completedCheckpoints[0]
  void modalService.ask({
    component: 'reservationCheckpointModal',
    resolve: { model: { type: 'gcal', reservation, completedCheckpoint } },
  })
  await screen.findByText('Soup')
  expect(screen.getByText(/Completed on/)).toBeTruthy()
  await click('Done')
})

test('a host who refuses what a visit needs has no visit, and passed steps don’t come again', async () => {
  const { id, network } = await book(rule('Notice'), rule('Consent'))
  const [notice, consent] = (await read(id)).checkpoints.filter(({ targets }) => targets[0]?.userId === jonas.id)
  const answer = modalService
    .openCustom({
      component: 'visitorCheckpointModal',
      resolve: {
        model: {
          checkpoints: [{ ...notice!, status: 'Pass' }, consent!],
          organizer: { userId: jonas.id },
          eventId: 'visit',
        },
      },
    })
    .then(
      () => 'confirmed',
      () => 'dismissed',
    )
  network.troubles.push({ request: 'DELETE', effect: 'fails' })
  await click('Decline')
  await screen.findByText('Without it, the visit can’t take place.')
  await click('OK')
  expect(await answer).toBe('dismissed')
  expect(consent?.status).toBe('Failed')
  expect(toasts.at(-1)?.message).toBe('Failed to delete the invite')
})

test('whoever needn’t order can say so', async () => {
  const { id } = await book(lunch('Optional'))
  const reservation = await read(id)
  const answer = openFor(reservation)
  await click('Don’t order')
  expect(await answer).toBe('confirmed')
  expect(mine(reservation)).toEqual(['Failed'])
})
