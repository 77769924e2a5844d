import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { OvPresetDateRange, type PresetDateRangeValue } from './preset-date-range'

function renderField(first: PresetDateRangeValue) {
  const reports: [value: PresetDateRangeValue, isValid?: boolean][] = []
  function Form() {
    const [value, setValue] = useState(first)
    return (
      <OvPresetDateRange
        label="Period"
        options={{ customSourceValues: [{ value: 'lastweek' }] }}
        value={value}
        onChange={(...report) => {
          reports.push(report)
          setValue(report[0])
        }}
      />
    )
  }
  drawWithTexts(<Form />)
  return () => reports.at(-1)
}

async function choose(field: RegExp, option: string, position = 0) {
  const button = screen.getAllByRole('button', { name: field, hidden: true })[position]
  await userEvent.click(button ?? document.body)
  await userEvent.click(screen.getByRole('option', { name: option }))
}

test('offers the last 7 days until today, and refuses to end before the start', async () => {
  const newest = renderField({ pattern: 'lastweek' })
  await choose(/Last Week/, 'Custom Range')
  expect(newest()).toEqual([{ pattern: 'last7day:currentday' }, true])

  await choose(/Unit of time/, 'days from now')
  expect(newest()).toEqual([{ pattern: 'next7day:currentday' }, false])
  expect(screen.getByText('This is over before the start.')).toBeTruthy()
})

test('gives a direction that needs one its number', async () => {
  const newest = renderField({ pattern: 'currentweek:currentweek' })
  await choose(/Unit of time/, 'week ago')
  expect(newest()).toEqual([{ pattern: 'last1week:currentweek' }, true])
})

test('ends with the last moment of the last day', async () => {
  const newest = renderField({})
  await choose(/Period/, 'Specific Dates')
  const [{ startDate, endDate } = {}] = newest() ?? []
  const today = new Date().toDateString()
  expect([startDate, endDate]).toEqual([new Date(`${today} 00:00`), new Date(`${today} 23:59:59.999`)])
})
