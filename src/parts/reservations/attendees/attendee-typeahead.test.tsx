import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { beforeEach, expect, test } from 'vitest'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { AttendeeTypeahead } from './attendee-typeahead'
import { type BookingAttendee, listAttendees } from './booking-attendee'

const rooms = [
  { id: 'a', name: 'Alder' },
  { id: 'b', name: 'Birch' },
]
let attendees: BookingAttendee[]

beforeEach(() => {
  pretendDesk()
  attendees = []
})

function Form() {
  const [model, setModel] = useState<BookingAttendee[]>([])
  const change = (next: BookingAttendee[]) => {
    attendees = next
    setModel(next)
  }
  return <AttendeeTypeahead model={model} onChange={change} availableCapacity={0} options={{ resources: rooms }} />
}

test('colleagues come once and sit at the first place, addresses take part online', async () => {
  await startInstance({ accounts: [ownAccount], people: [hannah], as: jonas })
  const user = userEvent.setup()
  drawWithTexts(<Form />)
  const field = screen.getByRole('combobox')
  for (let turn = 0; turn < 2; turn++) {
    await user.type(field, 'Hannah')
    await user.click(await screen.findByRole('option', { name: /Hannah Vogt/ }))
  }
  await user.type(field, 'nobody')
  await user.tab()
  await screen.findByText('Choose a colleague, or type a complete email address.')
  await user.type(field, 'lou@guest.example')
  await user.tab()
  await screen.findByText(/1 in person, 1 online.*1 more than there are seats/)
  expect(attendees).toMatchObject([
    { id: hannah.id, userId: hannah.id, attendanceType: 'InPerson', resources: [{ resourceId: 'a', name: 'Alder' }] },
    { id: 'lou@guest.example', email: 'lou@guest.example', attendanceType: 'Virtual' },
  ])
})

test.each([true, false])(
  'visitors are offered only where they can be invited: %s',
  async (isVisitorReservationEnabled) => {
    const reservations = {
      isMixVisitorAttendeeEnabled: true,
      resourceReservationConfiguration: { isWorkspaceReservationEnabled: true, isVisitorReservationEnabled },
    }
    await startInstance({ accounts: [{ ...ownAccount, reservations }], people: [hannah], as: jonas })
    await browseReservationUIService.refreshReservationConfiguration()
    drawWithTexts(<AttendeeTypeahead model={[]} onChange={() => {}} onAddNewVisitor={() => {}} />)
    await userEvent.type(screen.getByRole('combobox'), 'Hannah')
    await screen.findByRole('option', { name: /Hannah Vogt/ })
    expect(screen.queryAllByText('Invite a visitor')).toHaveLength(isVisitorReservationEnabled ? 1 : 0)
  },
)

test('a defaulted attendance holds for colleagues, and only real addresses tell people apart', async () => {
  await startInstance({
    accounts: [{ ...ownAccount, reservations: { defaultAttendanceType: 'Virtual' } }],
    people: [hannah],
    as: jonas,
  })
  await browseReservationUIService.refreshReservationConfiguration()
  const user = userEvent.setup()
  drawWithTexts(<Form />)
  await user.type(screen.getByRole('combobox'), 'Hannah')
  await user.click(await screen.findByRole('option', { name: /Hannah Vogt/ }))
  expect(attendees).toMatchObject([{ attendanceType: 'Virtual' }])
  expect(
    listAttendees(
      [
        { name: 'Ann', email: '' },
        { name: 'Ben', email: '' },
      ],
      [],
    ),
  ).toHaveLength(2)
})
