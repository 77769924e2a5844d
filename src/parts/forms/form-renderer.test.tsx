import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { observable, runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { deepCopy } from '~/platform/records'
import { startInstance } from '~/testing/instance'
import { harbourHouse, maya, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
// Here already, so that no test waits for a control's code.
import './device-fields'
import './record-controls'
import './date-controls'
import { findFault } from './check-field'
import { OvInputDropdownConfig, OvInputTextboxConfig } from './field-settings'
import type { FieldOptions, FormField } from './form-field'
import { type FormApi, OvFormRenderer } from './form-renderer'
import type { FormReport } from './form-store'

test('marks what is missing when the host checks, and keeps the focus while the host hands answers back', async () => {
  let api: FormApi | undefined
  function Host() {
    const [fields, setFields] = useState<FormField[]>([
      { id: 'name', type: 'TextBox', displayName: 'Name', isRequired: true },
      { id: 'about', type: 'TextArea', displayName: 'About' },
    ])
    return (
      <OvFormRenderer model={fields} onChange={({ value }) => setFields(value)} onApiReady={(ready) => (api = ready)} />
    )
  }
  drawWithTexts(<Host />)
  expect(screen.queryByText('This needs an answer.')).toBeNull()
  await waitFor(() => expect(api?.checkError()).toBe(true))
  await screen.findByText('This needs an answer.')

  const name = screen.getByRole('textbox', { name: /Name/ })
  await waitFor(() => expect(document.activeElement).toBe(name))
  await userEvent.keyboard('Open house')
  expect(name).toHaveProperty('value', 'Open house')
  expect(api?.checkError()).toBe(false)
})

test('a day is asked for, and answered as a calendar names it', async () => {
  let form: FormReport | undefined
  const fields: FormField[] = [{ id: 'from', type: 'Date', displayName: 'From', isRequired: true }]
  drawWithTexts(<OvFormRenderer model={fields} onChange={(report) => (form = report)} />)
  expect(findFault(fields[0]!)).toBe('This needs an answer.')
  await userEvent.click((await screen.findAllByRole('spinbutton'))[0]!)
  await userEvent.keyboard('05042027')
  expect(form?.value[0]?.model?.value).toBe('2027-05-04')
})

test('a host may keep the fields in its editor record: errors stay, and its own changes begin anew', async () => {
  const fields: FormField[] = [
    { id: 'name', type: 'TextBox', displayName: 'Name', isRequired: true, model: { id: 'name', value: 'A' } },
    { id: 'about', type: 'TextArea', displayName: 'About' },
  ]
  const record = observable({ fields: deepCopy(fields), isValid: true })
  const Host = observer(() => (
    <OvFormRenderer
      model={record.fields}
      onChange={({ value, isValid }) => runInAction(() => Object.assign(record, { fields: value, isValid }))}
    />
  ))
  drawWithTexts(<Host />)
  await userEvent.clear(screen.getByRole('textbox', { name: /Name/ }))
  await userEvent.tab()
  await screen.findByText('This needs an answer.')
  await userEvent.keyboard('All day')
  screen.getByText('This needs an answer.')
  expect(record).toMatchObject({ isValid: false, fields: [{}, { model: { value: 'All day' } }] })

  act(() => runInAction(() => (record.fields = deepCopy(fields))))
  expect(screen.queryByText('This needs an answer.')).toBeNull()
  expect(screen.getByRole('textbox', { name: /Name/ })).toHaveProperty('value', 'A')
})

test.each([
  { answers: true, options: ['Alpha', 'beta'] },
  { answers: false, options: ['Display group not found'] },
])('sorts the groups of devices, and says when there are none to choose', async ({ answers, options }) => {
  const deviceGroups = ['beta', 'Alpha'].map((name) => ({ ...newRecord(), id: name, name, networkId: '' }))
  await startInstance({ deviceGroups, as: maya })
  const answer = globalThis.fetch
  // A server out of reach.
  if (!answers) globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))

  drawWithTexts(<OvFormRenderer model={[{ id: 'group', type: 'DeviceGroup', displayName: 'Group' }]} />)
  await userEvent.click(await screen.findByRole('button', { name: /Group/ }))
  await waitFor(() => expect(screen.getAllByRole('option').map((option) => option.textContent)).toEqual(options))
  globalThis.fetch = answer
})

test('a location that can’t stay empty begins with the current one, which counts as the answer', async () => {
  await startInstance({ locations: [harbourHouse, millYard], as: maya })
  const reports: FormReport[] = []
  const field: FormField = { id: 'place', type: 'LocationDropdown', displayName: 'Place', isRequired: true }
  drawWithTexts(
    <OvFormRenderer
      model={[{ ...field, options: { allowEmptyValue: false } }]}
      onChange={(report) => reports.push(report)}
    />,
  )
  await waitFor(() => expect(reports.at(-1)?.value[0]?.model?.value).toMatchObject({ id: harbourHouse.id }))
  expect(screen.getByRole('button', { name: /Place/ }).textContent).toBe('Harbour House')
})

test('a new placeholder leaves the pattern alone', async () => {
  const model: FieldOptions = observable({ regex: '^PE' })
  const reports: unknown[] = []
  drawWithTexts(<OvInputTextboxConfig model={model} onChange={({ error }) => reports.push(error)} />)
  expect(reports).toEqual([false])
  await userEvent.type(screen.getByRole('textbox', { name: 'Placeholder' }), 'PE2040')
  expect(model).toEqual({ regex: '^PE', placeholder: 'PE2040' })

  await userEvent.type(screen.getByRole('textbox', { name: 'Pattern' }), '(')
  expect(reports.at(-1)).toBe(true)
})

test('choices are added, ordered and removed with the keyboard', async () => {
  const model: FieldOptions = observable({ placeholder: 'Where', items: [{ value: 'Terrace' }] })
  drawWithTexts(<OvInputDropdownConfig model={model} onChange={() => {}} />)
  const values = () => model.items?.map(({ value }) => value)

  await userEvent.click(screen.getByRole('textbox', { name: 'Choice 1' }))
  await userEvent.keyboard('{Enter}')
  await waitFor(() => expect(document.activeElement).toHaveProperty('value', ''))
  await userEvent.keyboard('Workshop')
  expect(values()).toEqual(['Terrace', 'Workshop'])

  const [, second] = screen.getAllByRole('button', { name: /^Move/ })
  second?.focus()
  await userEvent.keyboard('{ArrowUp}')
  expect(values()).toEqual(['Workshop', 'Terrace'])
  await userEvent.click(screen.getAllByRole('button', { name: /^Remove/ })[0] ?? document.body)
  expect(values()).toEqual(['Terrace'])
})
