import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { eventClient } from '~/data/reservations/bookings/event-client'
import { reservationClient } from '~/data/reservations/bookings/reservation-client'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import DialogHost from '~/kit/overlays/dialog-host'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'

const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const day = 86_400_000
const { EventCancel } = ConsoleEventEnums.Reservations

test('of a series one day is cancelled, then all that follow; a failure keeps the question open', async () => {
  const { network } = await startInstance({
    accounts: [{ ...ownAccount, reservations: { isRecurrenceEventEnabled: true } }],
    locations,
    places: [birch],
    as: jonas,
  })
  const from = Date.now() + day
  await reservationClient.createReservation({
    resources: [{ id: birch.id }],
    startAt: new Date(from).toISOString(),
    endAt: new Date(from + 3_600_000).toISOString(),
    recurrence: { pattern: { type: 'Daily', interval: 1 }, range: { type: 'Numbered', numberOfOccurrences: 5 } },
  })
  const read = async () =>
    (await eventClient.getMyEvents({ status: 'Pending,Checkin', sortBy: 'startAt', filters: [] })).items
  const heard: (string | undefined)[] = []
  const stop = browseReservationUIService.subscribe(
    ({ type, state }) => void (type === EventCancel && heard.push(state)),
  )
  const user = userEvent.setup()
  drawWithTexts(<DialogHost />)

  const cancel = async (index: number, scope: string) => {
    const event = (await read())[index]!
    const answer = modalService.openCustom({ component: 'reservationDeleteEventModal', resolve: { event } })
    await user.click(await screen.findByRole('radio', { name: scope }))
    await user.click(screen.getByRole('button', { name: 'Cancel reservation' }))
    return answer
  }
  await cancel(1, 'This day only')
  expect(await read()).toHaveLength(4)

  network.troubles.push({ request: 'cancel', effect: 'fails' })
  const second = cancel(1, 'This day and all that follow')
  await screen.findByText('Your reservation is still there. Please try again.')
  network.troubles.length = 0
  await user.click(screen.getByRole('button', { name: 'Cancel reservation' }))
  await second
  await waitFor(async () => expect(await read()).toHaveLength(1))
  expect(heard).toEqual(['success', 'error', 'success'])
  stop()
})
