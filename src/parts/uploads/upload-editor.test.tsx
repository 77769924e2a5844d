import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { ClmUploadEditor } from './upload-editor'

test('files wait under the names that people give them', async () => {
  await startInstance({ as: jonas })
  let files: readonly File[] = []
  const names = () => files.map(({ name }) => name)
  const { container } = drawWithTexts(
    <>
      <ClmUploadEditor options={{ maxFiles: 2 }} onUploadChange={(next) => (files = next)} />
      <DialogHost />
    </>,
  )
  const drop = async (...given: string[]) => {
    const dataTransfer = {
      types: ['Files'],
      items: [],
      files: given.map((name) => new File(name === 'empty.pdf' ? [] : ['…'], name)),
    }
    const event = Object.assign(new Event('drop', { bubbles: true, cancelable: true }), { dataTransfer })
    container.querySelector('button')?.dispatchEvent(event)
  }
  await drop('empty.pdf')
  await screen.findByText('empty.pdf · There is nothing in this file.')
  await drop('list.pdf', 'notes.xyz', 'menu.pdf', 'prices.pdf')
  await expect.poll(names).toEqual(['list.pdf', 'menu.pdf'])
  await screen.findByText('Files of this type can’t be taken: notes.xyz')

  const act = async (name: string, action: string) => {
    await userEvent.click(screen.getByRole('button', { name: `More about ${name}` }))
    await userEvent.click(await screen.findByRole('menuitem', { name: action }))
  }
  const rename = async (name: string, next: string) => {
    await act(name, 'Rename')
    const field = await screen.findByRole('textbox', { name: 'Rename file' })
    await userEvent.clear(field)
    if (next) await userEvent.type(field, next)
    await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  }
  await rename('menu', 'Soup of the day')
  await expect.poll(names).toEqual(['list.pdf', 'Soup of the day.pdf'])
  await rename('Soup of the day', '')
  await expect.poll(names).toEqual(['list.pdf', 'menu.pdf'])

  await act('list', 'Remove')
  await act('menu', 'Remove')
  await expect.poll(names).toEqual([])
  screen.getByRole('button', { name: /Add files|Drop files here/ })
})
