import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { drawWithTexts } from '~/testing/texts'
import { ReservationWorkspaceFilterPills } from './reservation-workspace-filter-pills'

test('each filter that is set has a pill, which takes away just its fields', async () => {
  const defaults = reservationFiltersHelper.getDefaultWorkspaceFilters()
  const removed: string[] = []
  drawWithTexts(
    <ReservationWorkspaceFilterPills
      filters={{
        ...defaults,
        type: 'room',
        maxTemperature: 22,
        facilities: ['Screen', 'Sink', 'Stove'],
        duration: 5,
      }}
      defaultFilters={defaults}
      onFilterRemoved={({ id }) => removed.push(id)}
      onClearFilters={() => removed.push('all')}
    />,
  )
  screen.getByText('Screen +2')
  const user = userEvent.setup()
  for (const button of screen.getAllByRole('button')) await user.click(button)
  expect(removed).toEqual(['type', 'minTemperature', 'maxTemperature', 'facilities', 'all'])
})
