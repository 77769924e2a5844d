import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import type { ChosenVisitor } from '~/data/visitors/visitor-lookup'
import { visitorsApiService } from '~/data/visitors/visitors-api-service'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './form-controls'
import { VisitorField } from './visitor-field'
import { VisitorSidebarRegistration } from './visitor-sidebar-registration'

const ida = visitor({
  firstName: '<i>Ida</i>',
  lastName: 'Berg',
  email: 'ida@berg.example',
  customFields: [
    { id: 'car', value: true },
    { id: 'company', value: 'Berg' },
  ],
})
const ben = visitor({ firstName: 'Ben', lastName: 'Berg', email: 'ben@berg.example' })
const gone = visitor({ firstName: 'Idabelle', lastName: '•••', isObfuscated: true })
const field = (id: string, type: string, order: number) => ({ ...newRecord(), id, type, displayName: id, order })

const start = () =>
  startInstance({
    as: jonas,
    people: [hannah],
    locations,
    visitors: [ida, ben, gone],
    visits: [
      visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: [ida.id] }),
      visit({ hostId: hannah.id, resourceId: harbourHouse.id, visitorIds: [ben.id, gone.id] }),
    ],
    visitorFields: [field('car', 'ToggleButton', 0), field('company', 'TextBox', 1)],
  })

async function readModel(id = ida.id) {
  const found = await visitorsApiService.getVisitor(id)
  if (!found) throw new Error('Nobody has this id.')
  const { visitorFields } = await visitorsApiService.getConfiguration()
  return { visitor: found, visitorFields }
}

test('a switch turned off stays off, and an answer that the visitor gave meanwhile survives', async () => {
  const { data } = await start()
  const onIsDirty = vi.fn<(isDirty: boolean) => void>()
  drawWithTexts(<VisitorSidebarRegistration model={await readModel()} onIsDirty={onIsDirty} />)
  const user = userEvent.setup()
  const car = await screen.findByRole('switch')
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull()
  await user.click(car)
  expect(onIsDirty).toHaveBeenLastCalledWith(true)

  data.visitors.change(ida.id, {
    customFields: [
      { id: 'car', value: true },
      { id: 'company', value: 'Berg & Daughter' },
    ],
  })
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(onIsDirty).toHaveBeenLastCalledWith(false))
  expect(data.visitors.get(ida.id).customFields).toEqual([
    { id: 'company', value: 'Berg & Daughter' },
    { id: 'car', value: false },
  ])

  // What was saved is what "Cancel" goes back to.
  await user.click(screen.getByRole('switch'))
  await user.click(screen.getByRole('button', { name: 'Cancel' }))
  expect(await screen.findByRole('switch')).toHaveProperty('checked', false)
})

test('a missing address can be filled in, and one that somebody has says so at the field', async () => {
  const { data } = await start()
  data.visitors.change(ida.id, { email: undefined })
  drawWithTexts(<VisitorSidebarRegistration model={await readModel()} />)
  const user = userEvent.setup()
  const address = await screen.findByRole('textbox', { name: /Email/ })
  await user.type(address, 'BEN@berg.example')
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await screen.findByText(/BEN@berg.example already exist/)
  await waitFor(() => expect(document.activeElement).toBe(address))

  await user.clear(address)
  await user.type(address, 'ida@berg.example')
  expect(screen.queryByText(/already exist/)).toBeNull()
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(data.visitors.get(ida.id).email).toBe('ida@berg.example'))
})

test('what was blotted out can’t be changed', async () => {
  await start()
  drawWithTexts(<VisitorSidebarRegistration model={await readModel(gone.id)} />)
  await screen.findByRole('switch')
  expect(screen.getAllByRole('textbox').every((input) => input.hasAttribute('readonly'))).toBe(true)
})

test('visitors are found by name, and a new one is known by their address', async () => {
  await start()
  const chosen = vi.fn<(visitor: ChosenVisitor | null) => void>()
  function Host() {
    const [value, setValue] = useState<ChosenVisitor | null>(null)
    return (
      <VisitorField
        label="Visitor"
        value={value}
        onChange={(next) => {
          setValue(next)
          chosen(next)
        }}
      />
    )
  }
  drawWithTexts(<Host />)
  const user = userEvent.setup()
  await user.click(screen.getByRole('button', { name: /Visitor/ }))
  const sheet = await screen.findByRole('dialog')
  await user.type(within(sheet).getByRole('combobox'), 'ida')
  const suggestion = await screen.findByRole('option', { name: /<i>Ida<\/i> Berg/ })
  expect(screen.queryByRole('option', { name: /Idabelle/ })).toBeNull()
  await user.click(suggestion)
  expect(chosen).toHaveBeenLastCalledWith(expect.objectContaining({ id: ida.id, email: ida.email }))

  await user.click(screen.getByRole('button', { name: /Visitor/ }))
  await user.type(await screen.findByRole('combobox'), 'new')
  await screen.findByText(/type their email address/)
  await user.keyboard('@berg.example')
  await waitFor(() => expect(screen.queryByText(/type their email address/)).toBeNull())
  await user.keyboard('{Enter}')
  expect(chosen).toHaveBeenLastCalledWith({ value: 'new@berg.example' })
})
