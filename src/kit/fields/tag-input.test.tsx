import { act, fireEvent, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { Button } from '~/kit/buttons/button'
import { SaveBar } from '~/kit/layout/save-bar'
import { ModalBody, ModalFooter } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { pretendDesk } from '~/testing/desk'
import { drawWithTexts } from '~/testing/texts'
import { SavedTogether, useSettledFirst } from './saved-together'
import { TagInput, type TagInputProps } from './tag-input'
import type { Tag } from './tags'

function renderTags(props: Partial<TagInputProps<Tag>>) {
  let newest: readonly Tag[] = []
  function Form() {
    const [tags, setTags] = useState(props.tags ?? [])
    newest = tags
    return <TagInput label="Tags" {...props} tags={tags} onChange={setTags} />
  }
  drawWithTexts(<Form />)
  return { user: userEvent.setup(), tags: () => newest }
}

test('a pasted list becomes tags; what no longer fits stays in the field', async () => {
  const { user, tags } = renderTags({ tags: [{ value: 'Lobby' }], maxTags: 4 })
  const field = screen.getByRole('textbox', { name: 'Tags' })
  await user.click(field)
  await user.paste('Canteen; lobby\nRoof, Canteen,, Garden ; Pier')

  expect(tags().map((tag) => tag.value)).toEqual(['Lobby', 'Canteen', 'Roof', 'Garden'])
  expect(field).toHaveProperty('value', 'Pier')
  screen.getByText('No more than 4 fit. Remove one first.')
})

test('of people whom a mail program has copied, the addresses stay', async () => {
  const { user, tags } = renderTags({})
  await user.click(screen.getByRole('textbox', { name: 'Tags' }))
  await user.paste(
    '"Berg, Anna" <anna@a.example>; Öz, Bo <bo@b.example>, cy@c.example, Di <di@d.example> Ed <ed@e.example>',
  )
  await user.keyboard('Flo <flo@f.example>{Enter}1 < 2{Enter}gil@g.example hal@h.example{Enter}')
  expect(tags().map((tag) => tag.value)).toEqual([
    'anna@a.example',
    'bo@b.example',
    'cy@c.example',
    'di@d.example',
    'ed@e.example',
    'flo@f.example',
    '1 < 2',
    'gil@g.example',
    'hal@h.example',
  ])
})

test('Backspace takes the last tag that may go', async () => {
  const { user, tags } = renderTags({ tags: [{ value: 'Lunch' }, { value: 'Lobby', readOnly: true }] })
  await user.click(screen.getByRole('textbox', { name: 'Tags' }))
  await user.keyboard('{Backspace}{Backspace}')
  expect(tags().map((tag) => tag.value)).toEqual(['Lobby'])
})

test('a tag that fails its check is marked, also when the check itself fails', async () => {
  const { user, tags } = renderTags({
    checkTag: async ({ value = '' }) => {
      if (value === 'broken') throw new Error('offline')
      return value.includes('@')
    },
  })
  await user.click(screen.getByRole('textbox', { name: 'Tags' }))
  await user.paste('maya@pellandry.example, jonas, broken')
  await waitFor(() => expect(tags()).toHaveLength(3))
  expect(tags().map((tag) => tag.invalid ?? false)).toEqual([false, true, true])
})

test('a long list is checked a few at a time; each tag is there once it is ready, and says what is wrong with it', async () => {
  const answers: (() => void)[] = []
  const { user, tags } = renderTags({
    checkTag: ({ value = '' }) =>
      new Promise((resolve) => answers.push(() => resolve(value === '1' ? 'Somebody has it already' : true))),
  })
  await user.click(screen.getByRole('textbox', { name: 'Tags' }))
  await user.paste(Array.from({ length: 30 }, (_, index) => index).join())
  expect(answers.length).toBeLessThan(10)
  act(() => answers.slice(0, 2).forEach((answer) => answer()))
  await waitFor(() => expect(tags()).toHaveLength(2))
  expect(tags()).toEqual([{ value: '0' }, { value: '1', invalid: true, tooltip: 'Somebody has it already' }])
})

test('a name that nobody could look up is in the field again', async () => {
  const priya = { id: '8', name: 'Priya Raman' }
  let isOffline = true
  const { user, tags } = renderTags({
    retrieveItemsAsync: async () => {
      if (isOffline) throw new Error('offline')
      return [priya]
    },
  })
  await user.click(screen.getByRole('button', { name: /^Tags/ }))
  const field = await screen.findByRole<HTMLInputElement>('combobox')
  await user.type(field, 'Priya Raman')
  await user.click(screen.getByRole('button', { name: 'Done' }))
  await screen.findByText(/couldn’t be looked up/)
  expect(tags()).toEqual([])

  isOffline = false
  await user.click(screen.getByRole('button', { name: /^Tags/ }))
  expect((await screen.findByRole<HTMLInputElement>('combobox')).value).toBe('Priya Raman')
  await user.click(screen.getByRole('button', { name: 'Done' }))
  await waitFor(() => expect(tags()).toEqual([priya]))
})

/** A dialog that can’t be saved without anybody. */
function renderGuests(find: () => Promise<readonly Tag[]>, isDesk = true) {
  pretendDesk(isDesk)
  const saved = vi.fn<(people: readonly Tag[]) => void>()
  function Dialog() {
    const [tags, setTags] = useState<readonly Tag[]>([])
    return (
      <Modal show aria-label="Guests">
        <ModalBody>
          <TagInput label="Who" tags={tags} onChange={setTags} retrieveItemsAsync={find} />
        </ModalBody>
        <ModalFooter>
          <Button category="blind">Help</Button>
          <Button disabled={tags.length === 0} onClick={() => saved(tags)}>
            Save
          </Button>
        </ModalFooter>
      </Modal>
    )
  }
  drawWithTexts(<Dialog />)
  return {
    saved,
    user: userEvent.setup(),
    press: (name: string) => userEvent.click(screen.getByRole('button', { name })),
  }
}

test('on a phone, “Save” opens what nobody could look up, for another try', async () => {
  const maya = { id: '7', name: 'Maya Okafor' }
  const find = vi.fn(async () => [maya])
  const { saved, user, press } = renderGuests(find, false)
  await press('Who Add a tag')
  find.mockRejectedValue(new Error('offline'))
  await user.type(await screen.findByRole('combobox'), 'Maya Okafor')
  await press('Done')
  await screen.findByText(/couldn’t be looked up/)
  find.mockResolvedValue([maya])
  await press('Save')
  expect((await screen.findByRole<HTMLInputElement>('combobox')).value).toBe('Maya Okafor')
  await press('Done')
  await screen.findByRole('button', { name: 'Remove Maya Okafor' })
  await press('Save')
  expect(saved.mock.calls).toEqual([[[maya]]])
})

test('where only known names count, nothing is saved with another, nor without one that nobody could look up', async () => {
  const maya = { id: '7', name: 'Maya Okafor' }
  const find = vi.fn(async () => [maya])
  const { saved, user, press } = renderGuests(find)
  const field = await screen.findByRole('combobox')
  const expectLedBack = async () => {
    await press('Help')
    await press('Save')
    expect(document.activeElement).toBe(field)
    expect(saved).not.toHaveBeenCalled()
  }
  await user.click(field)
  await user.paste('Maya Okafor; Elif')
  await screen.findByRole('button', { name: 'Remove Maya Okafor' })
  await screen.findByText(/Something here isn’t known/)
  await expectLedBack()
  await press('Remove Elif')

  find.mockRejectedValueOnce(new Error('offline'))
  await user.type(field, 'Kofi{Tab}')
  await screen.findByText(/couldn’t be looked up/)
  await expectLedBack()
  await user.clear(field)
  await press('Save')
  expect(saved.mock.calls).toEqual([[[maya]]])
})

test('whoever saves while a name is looked up saves it too, unless they have gone on elsewhere', async () => {
  const maya = { id: '7', name: 'Maya Okafor' }
  const answers: (() => void)[] = []
  const { saved, user, press } = renderGuests(() => new Promise((resolve) => answers.push(() => resolve([maya]))))
  const answerAll = () => act(async () => answers.splice(0).forEach((answer) => answer()))
  const field = await screen.findByRole('combobox')
  const typeAndSave = async () => {
    await user.type(field, 'Maya Okafor')
    await press('Save')
    expect(screen.getByRole('button', { name: /Save/ }).ariaBusy).toBe('true')
  }
  await typeAndSave()
  await press('Help')
  await answerAll()
  expect(saved).not.toHaveBeenCalled()
  await press('Remove Maya Okafor')

  await typeAndSave()
  await answerAll()
  expect(saved.mock.calls).toEqual([[[maya]]])
})

test('whoever saves while a name is looked up, and lacks something else, is in the field again', async () => {
  pretendDesk()
  const maya = { id: '7', name: 'Maya Okafor' }
  drawWithTexts(
    <SavedTogether>
      <TagInput tags={[]} onChange={() => {}} retrieveItemsAsync={async () => [maya]} />
      <SaveBar isDisabled onCancel={() => {}} onSave={() => {}} />
    </SavedTogether>,
  )
  const field = screen.getByRole('combobox')
  await userEvent.type(field, 'Maya Okafor')
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save' })).toHaveProperty('disabled', true))
  expect(document.activeElement).toBe(field)
})

test('whoever goes back without leaving the field, as by the browser, has the name looked up first', async () => {
  pretendDesk()
  const goBack = vi.fn<() => void>()
  function Step() {
    const [tags, setTags] = useState<readonly Tag[]>([])
    return (
      <>
        <TagInput
          label="Who"
          tags={tags}
          onChange={setTags}
          retrieveItemsAsync={async () => [{ name: 'Maya Okafor' }]}
        />
        <Button onClick={useSettledFirst(goBack)}>Back</Button>
      </>
    )
  }
  drawWithTexts(
    <SavedTogether>
      <Step />
    </SavedTogether>,
  )
  await userEvent.type(screen.getByRole('combobox'), 'Maya Okafor')
  const back = screen.getByText('Back')
  fireEvent.click(back)
  await screen.findByRole('button', { name: 'Remove Maya Okafor' })
  expect(goBack).not.toHaveBeenCalled()
  fireEvent.click(back)
  expect(goBack).toHaveBeenCalled()
})

test('what people take back while it is looked up doesn’t come later', async () => {
  pretendDesk()
  let answer = () => {}
  const change = vi.fn()
  drawWithTexts(
    <SavedTogether>
      <TagInput tags={[]} onChange={change} checkTag={() => new Promise((resolve) => (answer = () => resolve(true)))} />
      <SaveBar onCancel={() => {}} onSave={() => {}} />
    </SavedTogether>,
  )
  await userEvent.type(screen.getByRole('textbox'), 'Maya{Enter}')
  await userEvent.click(screen.getByRole('button', { name: 'Cancel' }))
  await act(async () => answer())
  expect(change).not.toHaveBeenCalled()
})

test('once a typed tag is there, no suggestions lie over what comes next', async () => {
  pretendDesk()
  const { user, tags } = renderTags({
    allowCustomValues: true,
    suggestsAtOnce: true,
    retrieveItemsAsync: async () => [{ value: 'Roof' }],
  })
  await user.click(screen.getByRole('combobox'))
  await screen.findByRole('option', { name: 'Roof' })
  await user.keyboard('Jetty{Enter}')
  expect(tags()).toEqual([{ value: 'Jetty' }])
  await waitFor(() => expect(screen.queryByRole('listbox')).toBeNull())
})

const slip = { id: '9', name: 'Slip room' }
const card = { id: '10', name: 'Card room' }
const findRooms = async (text: string) =>
  [slip, card].filter(({ name }) => name.toLowerCase().includes(text.toLowerCase()))

test.each(['{Tab}', ',', '{Enter}'])('whoever types a whole name and %s has chosen what is called so', async (end) => {
  pretendDesk()
  const { user, tags } = renderTags({ allowCustomValues: true, retrieveItemsAsync: findRooms })
  await user.type(screen.getByRole('combobox'), 'slip room')
  await screen.findByRole('option', { name: /Slip room/ })
  await user.keyboard(end)
  expect(tags()).toEqual([slip])
})

test('where texts are looked up, names are rows however fast they come, and beginnings wait in the field', async () => {
  pretendDesk()
  const { user, tags } = renderTags({ allowCustomValues: 'ifNoRow', retrieveItemsAsync: findRooms })
  const field = screen.getByRole<HTMLInputElement>('combobox')
  await user.click(field)
  await user.paste('Slip room; By the lift')
  await waitFor(() => expect(tags()).toEqual([slip, { value: 'By the lift' }]))
  await user.type(field, 'card')
  await screen.findByRole('option', { name: /Card room/ })
  await user.tab()
  expect([field.value, tags().length]).toEqual(['card', 2])
  await user.type(field, ' room{Tab}')
  await waitFor(() => expect(tags().at(-1)).toEqual(card))
  expect(field.value).toBe('')
})

test('a phone shows what has been chosen until people look for more', async () => {
  const media = Object.assign(window.matchMedia(''), { matches: false })
  const size = vi.spyOn(window, 'matchMedia').mockReturnValue(media)
  const { user, tags } = renderTags({ tags: [{ value: 'Lobby' }], retrieveItemsAsync: async () => [{ value: 'Roof' }] })
  await user.click(screen.getByRole('button', { name: /Add a tag/ }))
  const sheet = within(await screen.findByRole('dialog'))
  sheet.getByText('Lobby')
  expect(sheet.queryByRole('listbox')).toBeNull()

  await user.type(sheet.getByRole('combobox'), 'ro')
  await user.click(await sheet.findByRole('option', { name: 'Roof' }))
  await sheet.findByText('Roof')
  expect(tags().map((tag) => tag.value)).toEqual(['Lobby', 'Roof'])
  size.mockRestore()
})
