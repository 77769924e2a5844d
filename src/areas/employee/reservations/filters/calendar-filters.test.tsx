import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { observer } from 'mobx-react-lite'
import { expect, test } from 'vitest'
import { concierge } from '~instance/concierges/concierge'
import { place } from '~instance/places/place'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { type CalendarFilters, createCalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import DialogHost from '~/kit/overlays/dialog-host'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import { CalendarFilterBar } from './calendar-filter-bar'
import { OnceChosen } from './once-chosen'

const places = [
  place({ name: 'Room 10', locationId: harbourHouse.id }),
  place({ name: 'Room 9', locationId: harbourHouse.id }),
  place({ name: 'Lift', locationId: harbourHouse.id, type: 'POI', subType: 'Elevator' }),
  place({ name: 'Canal', locationId: millYard.id }),
]

async function openPage(locationId: string) {
  await startInstance({ locations, places, concierges: [concierge({ personId: jonas.id, locationId })], as: jonas })
  await userPreferenceHelper.refreshPreferences()
  const filters = createCalendarFilters('Concierge')
  drawWithTexts(
    <>
      <CalendarFilterBar filters={filters} />
      <OnceChosen filters={filters}>
        <Columns filters={filters} />
      </OnceChosen>
      <DialogHost />
    </>,
  )
  return { filters, user: userEvent.setup() }
}

const Columns = observer(({ filters }: { filters: CalendarFilters }) => (
  <p data-testid="columns">{filters.resources.map(({ name }) => name).join()}</p>
))
const shown = async () => (await screen.findByTestId('columns')).textContent

test('one tap shows the building where a concierge works', async () => {
  const { user } = await openPage(harbourHouse.id)
  await screen.findByText('No places chosen')
  await user.click(await screen.findByRole('button', { name: 'Show Harbour House' }))
  expect(await shown()).toBe('Room 9,Room 10')
})

test('who looks after another building chooses places; only what is applied counts', async () => {
  const { filters, user } = await openPage(millYard.id)
  await waitFor(() => expect(screen.getByRole('button', { name: 'Choose places' }).ariaBusy).not.toBe('true'))
  await user.click(screen.getByRole('button', { name: 'Choose places' }))
  await user.click(await screen.findByRole('checkbox', { name: 'Canal' }))
  expect(filters.resources).toEqual([])
  await user.click(screen.getByRole('button', { name: 'Show 1 place' }))
  expect(await shown()).toBe('Canal')

  const choose = async (way: string) => {
    await user.click(screen.getByRole('button', { name: /^Filters/ }))
    const dialog = within(await screen.findByRole('dialog'))
    await user.click(await dialog.findByRole('button', { name: 'Clear' }))
    await user.click(dialog.getByRole('button', { name: way }))
    await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  }
  await choose('Cancel')
  expect(await shown()).toBe('Canal')
  await choose('Apply')
  await screen.findByText('No places chosen')
})
