import { parseDateTime } from '@internationalized/date'
import { screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { observable } from 'mobx'
import { expect, test } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { ReservationDateRangePicker } from './reservation-date-range-picker'
import type { ChosenRange, RangeOptions, ReservationRange } from './reservation-range'

const at = (time: string) => parseDateTime(`2027-05-14T${time}`)

function renderPicker(range: ReservationRange, options: RangeOptions) {
  const model = observable(range)
  const reported: ChosenRange[] = []
  const loaded: string[] = []
  drawWithTexts(
    <ReservationDateRangePicker
      model={model}
      options={options}
      onLoad={({ startDate }) => loaded.push(String(startDate))}
      onChange={(chosen) => reported.push(chosen)}
    />,
  )
  return { model, reported, loaded }
}

async function openTimes(field: number) {
  const openers = screen.getAllByRole('button', { name: 'Show times' })
  await userEvent.click(openers[field] ?? document.body)
  return within(screen.getByRole('listbox'))
}

test('the end follows the start, past what is busy', async () => {
  const { model, reported } = renderPicker(
    { startDate: at('09:00'), endDate: at('09:45') },
    { minDate: at('08:40'), unavailableTimes: [{ startTime: at('10:00'), endTime: at('11:00') }] },
  )
  const times = await openTimes(0)
  expect(times.getAllByRole('option')[0]?.textContent).toMatch(/^8:30/)
  await userEvent.click(times.getByRole('option', { name: /^10:30.A/ }))
  expect(reported).toEqual([])
  await userEvent.click(times.getByRole('option', { name: /^11:00.A/ }))
  expect(reported).toEqual([{ startDate: at('11:00'), endDate: at('11:45') }])
  expect(model.endDate?.toString()).toBe('2027-05-14T11:45:00')

  const ends = await openTimes(1)
  expect(ends.getAllByRole('option')[0]?.textContent).toMatch(/^11:30/)
})

test('a chosen day counts at once, and both ends move to it', async () => {
  const { reported } = renderPicker({ startDate: at('22:00'), endDate: at('22:00').add({ hours: 3 }) }, {})
  await userEvent.click(screen.getByRole('button', { name: /Calendar.*Starts/ }))
  await userEvent.click(screen.getByRole('button', { name: /May 20, 2027/ }))
  expect(reported.map(({ endDate }) => endDate.toString())).toEqual(['2027-05-21T01:00:00'])
})

test('a start from before the earliest one is moved before the form reads it', () => {
  const { loaded } = renderPicker({ startDate: at('09:00'), endDate: at('10:00') }, { minDate: at('14:10') })
  expect(new Set(loaded)).toEqual(new Set(['2027-05-14T14:00:00']))
})

test('a zone that isn’t the device’s is named', () => {
  renderPicker({ startDate: at('09:00'), endDate: at('10:00'), timeZone: 'India Standard Time' }, {})
  expect(screen.getByText(/\(GMT \+5:30\) Kolkata/).textContent).toContain('your own time zone')
})
