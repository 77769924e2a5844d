import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { modalService, openDialogs } from '~/platform/dialogs'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import DialogHost from './dialog-host'
// As a value too, so that no test waits for its code.
import './rename-dialog'
import type { RenameRequest } from './rename-dialog'

beforeEach(() => openDialogs.clear())

function open(model: RenameRequest) {
  drawWithTexts(<DialogHost />)
  return modalService.openCustom({ component: 'renameModal', resolve: { model } })
}

const saveButton = () => screen.getByRole('button', { name: 'Save' })

test('answers the new name, without the blanks around it', async () => {
  const answer = open({ name: 'Lunch', options: { title: 'Rename the playlist', minLength: 3, maxLength: 8 } })
  const field = await screen.findByRole('textbox', { name: 'Rename the playlist' })
  await userEvent.clear(field)
  await userEvent.type(field, ' 12 ')
  expect(saveButton()).toHaveProperty('disabled', true)
  await userEvent.type(field, '3456789{Enter}')
  await expect(answer).resolves.toBe('12 3456')
})

test('stays until the name is saved, and when that fails', async () => {
  const saves: [string, unknown][] = []
  const failures = [new Error('offline'), 'There is a lunch already.']
  const callback = async (name: string, item: unknown) => {
    saves.push([name, item])
    const failure = failures.shift()
    if (failure) throw failure
  }
  const answer = open({ name: 'Lunch', item: 7, options: { callback } })
  await screen.findByRole('dialog')
  await userEvent.click(saveButton())
  await screen.findByText(/Please try again/)
  await userEvent.click(saveButton())
  await screen.findByText('There is a lunch already.')
  await userEvent.click(saveButton())
  await expect(answer).resolves.toBe('Lunch')
  expect(saves).toEqual([1, 2, 3].map(() => ['Lunch', 7]))
})
