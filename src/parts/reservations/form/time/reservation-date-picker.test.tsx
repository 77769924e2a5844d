import { parseDateTime } from '@internationalized/date'
import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { observable } from 'mobx'
import { expect, test } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import type { BookingTime, BookingTimeOptions, TimeChange } from './booking-time'
import { BookingTimeDetails } from './booking-time-details'
import { ReservationDatePicker } from './reservation-date-picker'

const at = (time: string) => parseDateTime(`2040-05-14T${time}`)
const officeHours = [{ id: 'house', startTime: '08:00', endTime: '17:00' }]

function renderPicker(time: Partial<BookingTime>, first: BookingTimeOptions) {
  const model = observable<BookingTime>({
    startDate: at('09:00'),
    endDate: at('10:00'),
    timeZone: 'Europe/Amsterdam',
    duration: 60,
    isAllDay: false,
    isOfficeHour: false,
    recurrence: null,
    ...time,
  })
  const reported: (TimeChange | undefined)[] = []
  const draw = (options: BookingTimeOptions) => {
    const input = { model, options, onChange: (changed?: TimeChange) => reported.push(changed) }
    return (
      <>
        <ReservationDatePicker {...input} />
        <BookingTimeDetails {...input} />
      </>
    )
  }
  const { rerender } = drawWithTexts(draw(first))
  return { model, reported, change: (options: BookingTimeOptions) => rerender(draw(options)) }
}

async function choose(field: RegExp, name: string | RegExp) {
  await userEvent.click(screen.getByRole('button', { name: field }))
  await userEvent.click(screen.getByRole('option', { name }))
}

test('office hours that were asked for come with the place, and nobody has changed anything', async () => {
  const { model, reported, change } = renderPicker({ duration: 'officehours', isOfficeHour: true }, { officeHours: [] })
  change({ officeHours })
  expect(model).toMatchObject({ duration: 'house', isOfficeHour: true })
  expect(model.endDate.toString()).toBe('2040-05-14T17:00:00')
  expect(reported).toEqual([])

  await choose(/For how long/, '2 hours')
  change({ officeHours: [] })
  change({ officeHours })
  expect(model).toMatchObject({ duration: 120, isOfficeHour: false })
  expect(reported).toEqual([undefined])
})

test('says when there are no office hours left, until something else is chosen', async () => {
  const late = { startDate: at('18:00'), endDate: at('19:00') }
  const { model } = renderPicker(late, { officeHours, minDate: at('17:40') })
  await choose(/For how long/, /^Office hours/)
  expect(screen.getByRole('status').textContent).toContain('no office hours left')
  expect(model).toMatchObject({ duration: 30, isOfficeHour: false })
  await choose(/For how long/, '1 hour')
  expect(screen.queryByRole('status')).toBeNull()
})

test('whole days and the zone of the place are reported as what they are', async () => {
  const { model, reported } = renderPicker({}, { defaultTimezone: 'India Standard Time' })
  await choose(/For how long/, 'All day')
  expect([model.startDate, model.endDate].map(String)).toEqual(['2040-05-14T00:00:00', '2040-05-14T23:59:59.999'])
  await choose(/For how long/, '1 hour')
  await userEvent.click(screen.getByRole('button', { name: /Use the time of the place.*Kolkata/ }))
  expect(model.startDate.toString()).toBe('2040-05-14T08:00:00')
  expect(model.timeZone).toBe('Asia/Kolkata')
  expect(screen.queryByRole('button', { name: /Use the time of the place/ })).toBeNull()
  expect(reported).toEqual(['allday', 'allday', 'timezone'])
})

test('a series follows its first day without a report of its own', async () => {
  const { model, reported } = renderPicker({}, { allowRecurrence: true })
  await userEvent.click(screen.getByRole('switch', { name: 'Repeat' }))
  expect(model.recurrence?.pattern?.daysOfWeek).toEqual(['Monday'])
  await userEvent.click(screen.getByRole('button', { name: /Calendar.*Day$/ }))
  await userEvent.click(screen.getByRole('button', { name: /May 17, 2040/ }))
  expect(model.recurrence?.pattern?.daysOfWeek).toEqual(['Thursday'])
  expect(reported).toEqual(['recurrence', undefined])
})
