/*
 * Runs the dialog for a place's rules against a test instance and checks what is stored there
 * after saving. The first test follows one limit from an administrator's form to the search
 * results of an employee. The second orders and deletes rules while some of them are hidden. Both
 * open the dialog through `openRules` and act by the names of buttons and options, so changed
 * texts break them.
 */
import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { place } from '~instance/places/place'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { reservationApiService as api } from '~/data/reservations/reservation-api-service'
import { reservationsUIService } from '~/data/reservations/reservations-ui-service'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import DialogHost from '~/kit/overlays/dialog-host'
import { __env } from '~/platform/environment'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, locations, maya, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'

const room = place({ name: 'Kaolin', locationId: millYard.id })
const desk = place({ name: 'Desk 1', type: 'Space', subType: 'Desk', locationId: millYard.id })
const people = [maya, hannah, jonas]

// One test lowers the version, which would otherwise carry over to the next.
afterEach(() => void (__env.platformVersion = '8.3.0'))

/**
 * The dialog is ready once its heading is there, so that is awaited and not the call that opens
 * it.
 */
async function openRules({ id, name }: { id: string; name: string }) {
  drawWithTexts(<DialogHost />)
  void reservationsUIService.openEditResourceModal({ id, name } as never, 'rules')
  await screen.findByRole('heading', { name: 'Rules of this place' })
}
/**
 * It waits for the button, so it can directly follow a step that makes one appear.
 */
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }))
const choose = async (field: RegExp, option: string) => {
  await press(field)
  await userEvent.click(await screen.findByRole('option', { name: option }))
  await userEvent.keyboard('{Escape}')
}

test('an administrator limits meeting rooms, and employees read the same sentence where they want more', async () => {
  const { data, signInAs } = await startInstance({ locations, places: [room, desk], people, as: hannah })
  await openRules(millYard)
  await press('Add a rule')
  await press('Maximum duration')
  await userEvent.type(await screen.findByRole('textbox', { name: 'Hours' }), '2')
  await choose(/Which places/, 'Rooms')
  const sentence = 'Book at most 2 hours.'
  expect(screen.getByText(sentence)).toBeTruthy()
  await press('Add a rule')
  // Opens the new rule from its row and applies it as it is. The place must still end up with one
  // rule.
  await press(sentence)
  await press('Apply')
  await press('Save')
  await waitFor(() => expect(data.locations.get(millYard.id).reservationRules).toHaveLength(1))

  await signInAs(jonas)
  // Three hours, one more than the limit. The rule is for rooms only, so the room is refused and
  // the desk, a space, stays available.
  const time = { startAt: '2030-06-03T07:00:00Z', endAt: '2030-06-03T10:00:00Z' }
  const { items } = await api.getReservableResourcesPost({ ...time, types: ['Room', 'Space'] } as never)
  const found = items.map(({ name, reservableStatus, constraintValidationResult }) => [
    name,
    reservableStatus,
    constraintValidationResult?.errors.map(browseReservationUIService.getConstraintErrorLabel).join(),
  ])
  // Sorted, so that the order of the answer doesn't matter.
  expect(found.toSorted()).toEqual([
    ['Desk 1', 'Available', ''],
    ['Kaolin', 'Unavailable', sentence],
  ])
})

/**
 * The type is also the id, so a list can hold only one limit of each type made here.
 */
const limit = (type: string, minutes: number): ReservationRule => ({
  id: type,
  category: 'Constraint',
  type,
  value: { minutes },
})
const shortest = limit('MinReservationDuration', 30)
const longest = limit('MaxReservationDuration', 120)
/**
 * A type that this client has no words for, so it must stay hidden and still be saved.
 */
const unknown = limit('QuietHours', 90)
const approval: ReservationRule = {
  id: 'approval',
  category: 'Workflow',
  type: 'Approval',
  value: { approvers: [{ id: maya.id, name: 'Maya', type: 'User' }] },
}

/** Orders were taken until half an hour before the start. Now the kitchen needs longer. */
const order: ReservationRule = {
  id: 'order',
  category: 'Checkpoint',
  type: 'Service',
  value: { serviceId: 'kitchen', menuId: 'lunch' },
  validTo: 30,
  validToOption: 'BeforeEventStart',
}
const kitchen = { ...newRecord(), id: 'kitchen', name: 'Kitchen', status: 'Active' as const }
/**
 * The 45 minutes differ from the 30 in the order, which shows when the rule is brought up to date.
 */
const lunch = {
  ...newRecord(),
  id: 'lunch',
  name: 'Lunch',
  serviceId: 'kitchen',
  status: 'Active' as const,
  preparationTime: 45,
}

test('rules are ordered and deleted by keyboard; what this client can’t show stays where it is', async () => {
  // The hidden rules lie between the shown ones, so a move that mixed up shown and stored
  // positions would be noticed.
  const reservationRules = [shortest, unknown, approval, order, longest]
  const { data } = await startInstance({
    locations,
    places: [{ ...room, reservationRules }],
    workplaceServices: [kitchen],
    serviceMenus: [lunch],
    people,
    as: maya,
  })
  // With this version approvals aren't shown, so three of the five rules remain visible.
  __env.platformVersion = '8.2.0'
  const requests = vi.spyOn(globalThis, 'fetch')
  await openRules(room)
  // The second button of a row holds the sentence; the handle for moving comes before it.
  const rows = () =>
    screen.getAllByRole('listitem').map((row) => within(row).getAllByRole('button')[1]?.textContent?.trim())
  const lunchFirst = 'Every reservation requires an order from “Lunch”.'
  await screen.findByText(lunchFirst)
  expect(rows()).toEqual(['Book at least 30 minutes.', lunchFirst, 'Book at most 2 hours.'])
  // The lunch is known by now, and yet nothing has been written: the order's new time waits for a
  // real change. A call without options counts as GET.
  expect(requests.mock.calls.filter(([, { method = 'GET' } = {}]) => method !== 'GET')).toEqual([])

  // The last of three shown rows goes up by one. In the stored list it changes from the fifth
  // position to the fourth, and the two hidden rules stay second and third.
  screen.getByRole('button', { name: /^Move Book at most/ }).focus()
  await userEvent.keyboard('{ArrowUp}')
  expect(rows()).toEqual(['Book at least 30 minutes.', 'Book at most 2 hours.', lunchFirst])
  await press('Save')
  // Moving another rule was change enough to bring the order from 30 to 45 minutes.
  await waitFor(() =>
    expect(data.places.get(room.id).reservationRules).toEqual([
      shortest,
      unknown,
      approval,
      longest,
      { ...order, validTo: 45 },
    ]),
  )

  await openRules(room)
  await press(/^More for “Book at least/)
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Delete' }))
  await press('Save')
  // Four of five are left, so the hidden ones have outlived the deletion too.
  await waitFor(() => expect(data.places.get(room.id).reservationRules).toHaveLength(4))
  expect(data.places.get(room.id).reservationRules).not.toContainEqual(shortest)
})
