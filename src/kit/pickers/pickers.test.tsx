import { CalendarDate, Time, getLocalTimeZone, today } from '@internationalized/date'
import { screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { type ComponentType, useState } from 'react'
import { I18nProvider } from 'react-aria-components/I18nProvider'
import { describe, expect, test } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { Calendar, type CalendarProps } from './calendar'
import { DateField } from './date-field'
import { DateRangeField, TimeRangeField } from './range-fields'
import { TimeField } from './time-field'

const renderCalendar = (props: CalendarProps) => drawWithTexts(<Calendar {...props} />)

const now = today(getLocalTimeZone())

describe('Calendar', () => {
  test.each([
    { opensWith: now.add({ months: 2 }), earliest: now, why: 'today' },
    {
      opensWith: now.subtract({ months: 2 }),
      earliest: now.subtract({ months: 2 }),
      why: 'the past day it opened with',
    },
    { opensWith: now, minDate: now.subtract({ years: 1 }), earliest: now.subtract({ years: 1 }), why: 'minDate' },
  ])('begins at $why', ({ opensWith, minDate, earliest }) => {
    renderCalendar({ value: opensWith, minDate, defaultValue: earliest })
    expect(canChoose(earliest)).toBe(true)
    expect(canChoose(earliest.subtract({ days: 1 }))).toBe(false)
  })

  test('takes a range in two clicks, with buttons only beside two months', async () => {
    const { unmount } = renderCalendar({ multiDate: true, minDate: new CalendarDate(2027, 5, 1), isMobile: true })
    expect(screen.getAllByRole('grid')).toHaveLength(1)
    expect(screen.queryByRole('button', { name: 'Apply' })).toBeNull()
    unmount()

    let range = ''
    renderCalendar({
      multiDate: true,
      minDate: new CalendarDate(2027, 5, 1),
      defaultValue: new CalendarDate(2027, 5, 1),
      disableButton: true,
      onChange: ({ start, end }) => (range = `${start.toString()} ${end.toString()}`),
    })
    expect(screen.getAllByRole('grid')).toHaveLength(2)
    expect(screen.getByRole('button', { name: 'Apply' })).toHaveProperty('disabled', true)
    const choose = (day: number) => userEvent.click(dayButton(new CalendarDate(2027, 5, day)) ?? document.body)
    await choose(11)
    await userEvent.click(document.body)
    expect(range).toBe('')
    await choose(20)
    await choose(18)
    expect(range).toBe('2027-05-18 2027-05-20')
  })
})

test('lets Tab go on to the chosen day after leafing, or else to the first', async () => {
  const chosen = new CalendarDate(2027, 5, 12)
  renderCalendar({ value: chosen, minDate: new CalendarDate(2000, 1, 1) })
  const leaf = async (name: string) => {
    screen.getAllByRole('button', { name })[0]?.focus()
    await userEvent.keyboard('{Enter}')
    expect(document.activeElement?.getAttribute('aria-label')).toBe(name)
  }
  const isTabStop = (day: CalendarDate) => dayButton(day)?.tabIndex === 0

  await leaf('Next')
  expect(isTabStop(new CalendarDate(2027, 6, 1))).toBe(true)
  await leaf('Previous')
  expect(isTabStop(chosen)).toBe(true)
})

describe('linked fields', () => {
  test.each([
    { keys: '{ArrowUp}{ArrowUp}', range: '2027-05-05 2027-05-05', why: 'stays while the first day comes near' },
    { keys: '{ArrowUp}{ArrowUp}{ArrowUp}', range: '2027-05-06 2027-05-06', why: 'moves along when it is passed' },
  ])('the last day $why', async ({ keys, range }) => {
    const days = renderRange(DateRangeField, { start: new CalendarDate(2027, 5, 3), end: new CalendarDate(2027, 5, 5) })
    await typeInto('First day', /^day/i, keys)
    expect(days()).toBe(range)
  })

  test.each([
    { hours: [8, 9], step: 15, range: '09:00:00 09:15:00', why: 'moves on by a step when it is reached' },
    { hours: [22, 23], step: 90, range: '23:00:00 23:59:00', why: 'stays on the same day' },
  ])('the last time $why', async ({ hours: [start, end], step, range }) => {
    const times = renderRange(TimeRangeField, { start: new Time(start), end: new Time(end) }, step)
    await typeInto('From', /^hour/i, '{ArrowUp}')
    expect(times()).toBe(range)
  })
})

test('a typed day outside its limits can be refused, with the reason', async () => {
  function Field() {
    const [day, setDay] = useState<CalendarDate | null>(new CalendarDate(2027, 5, 20))
    return (
      <>
        <DateField
          label="Last day"
          value={day}
          onChange={setDay}
          min={new CalendarDate(2027, 5, 18)}
          keepsLimits
          reportsOnLeave
        />
        <output>{String(day)}</output>
      </>
    )
  }
  drawWithTexts(<Field />)
  await typeInto('Last day', /^day/i, '{ArrowDown}{ArrowDown}{Enter}')
  expect(screen.getByRole('status').textContent).toBe('2027-05-18')
  await typeInto('Last day', /^day/i, '{ArrowDown}')
  await userEvent.click(document.body)
  expect(screen.getByRole('status').textContent).toBe('2027-05-18')
  screen.getByText(/Pick (18 May|May 18).* or later/)
})

interface Range<T> {
  start: T | null
  end: T | null
}

interface RangeFieldProps<T> {
  value: Range<T>
  onChange: (value: Range<T>) => void
  step?: number
}

function renderRange<T>(Field: ComponentType<RangeFieldProps<T>>, first: Range<T>, step?: number) {
  let newest = first
  function Form() {
    const [value, setValue] = useState(first)
    newest = value
    return <Field value={value} onChange={setValue} {...(step && { step })} />
  }
  drawWithTexts(<Form />)
  return () => `${newest.start} ${newest.end}`
}

async function typeInto(field: string, segment: RegExp, keys: string) {
  const [group = document.body] = screen.getAllByRole('group', { name: field })
  within(group).getByRole('spinbutton', { name: segment }).focus()
  await userEvent.keyboard(keys)
}

/** The button of a day, found by its long name. */
function dayButton(day: CalendarDate): HTMLElement | undefined {
  const name = new Intl.DateTimeFormat('en', { dateStyle: 'full', timeZone: 'UTC' }).format(day.toDate('UTC'))
  return screen.queryAllByRole('button', { name: new RegExp(name) })[0]
}

const canChoose = (day: CalendarDate) => dayButton(day)?.getAttribute('aria-disabled') === null

describe('TimeField', () => {
  test.each([
    { keys: '1:15 pm', time: '13:15:00' },
    { keys: '21:05', time: '21:05:00' },
    { keys: '0:30', time: '00:30:00' },
    { keys: '9:05 am', time: '09:05:00' },
    { keys: '2:15 pm', time: '14:15:00', locale: 'de' },
    { keys: '12:05 am', time: '00:05:00', locale: 'de' },
  ])('reads "$keys", and reports it when people leave', async ({ keys, time, locale }) => {
    const reported = renderTimeField(locale)
    await typeInto('Doors', /^(hour|stunde)/i, keys)
    expect(reported).toEqual([])
    await userEvent.click(document.body)
    expect(reported).toEqual([time])
  })

  test('writes a time as the language does', () => {
    renderTimeField('de', new Time(9, 5))
    expect(screen.getByRole('group', { name: 'Doors' }).textContent).toContain('09:05')
  })

  test('shows taken times without letting anybody choose them', async () => {
    const reported = renderTimeField()
    await userEvent.click(screen.getByRole('button', { name: 'Show times' }))
    await userEvent.click(screen.getByRole('option', { name: /^10:00/ }))
    expect(reported).toEqual([])
    await userEvent.click(screen.getByRole('option', { name: /^11:00/ }))
    expect(reported).toEqual(['11:00:00'])
  })
})

function renderTimeField(locale = 'en', value = new Time(12)) {
  const reported: string[] = []
  drawWithTexts(
    <I18nProvider locale={locale}>
      <TimeField
        label="Doors"
        reportsOnLeave
        min={new Time(10)}
        max={new Time(12)}
        isTimeUnavailable={(time) => time.hour === 10}
        value={value}
        onChange={(time) => reported.push(String(time))}
      />
    </I18nProvider>,
  )
  return reported
}
