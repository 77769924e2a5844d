import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { startInstance } from '~/testing/instance'
import { hannah, jonas } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { BookingPeopleField } from './booking-people-field'

test('on a phone, people type a name right after “Add people”; before there is a place, nobody lacks a seat', async () => {
  await startInstance({ people: [hannah], as: jonas })
  drawWithTexts(
    <BookingPeopleField
      attendees={[{ id: jonas.id, name: 'Jonas Lindqvist', attendanceType: 'InPerson' }]}
      onChange={() => {}}
      places={[]}
      availableCapacity={0}
      isRecurrence={false}
      areVisitorsOnline={false}
      isBuildingPass={false}
      isConcierge={false}
      visitPurpose=""
      onPurposeChange={() => {}}
    />,
  )
  const user = userEvent.setup()
  await user.click(screen.getByRole('button', { name: 'Add people' }))
  await user.keyboard('Hannah')
  await screen.findByRole('option', { name: /Hannah Vogt/ })
  expect(screen.getByText(/1 in person/).textContent).not.toContain('seats')
})
