import { fireEvent, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { createRef } from 'react'
import { expect, it, vi } from 'vitest'
import { cardTemplate, content, library } from '~instance/library/content'
import type { CardModel } from '~/data/cards/card'
import { libraryService } from '~/data/library/library-service'
import type { TypeEditorHandle, TypeEditorState } from '~/parts/library/editing/editor-tabs'
import '~/kit/dialogs'
import { type OpenDialog, openDialogs } from '~/platform/dialogs'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { ClmCardContentEditor } from './card-content-editor'

const house = library({ name: 'House' })
const menu = content({
  name: 'Lunch menu',
  type: 'Card',
  libraryId: house.id,
  templateType: 'orvanti.card.menu',
  model: {
    inputs: [
      { name: 'headline', type: 'richtext', value: { text: 'Noodles', html: '<p>Noodles</p>' } },
      { name: 'showPrices', type: 'dropdown', value: true },
    ],
  },
})
const board = cardTemplate({ name: 'Chalk board', type: 'orvanti.card.menu' })
const start = () => startInstance({ libraries: [house], contents: [menu], cardTemplates: [board], as: maya })

async function openEditor(id?: string) {
  const stored = id ? await libraryService.getContent(id) : undefined
  const [template] = (await libraryService.getCardTemplates()).items
  const handle = createRef<TypeEditorHandle>()
  const state: TypeEditorState = {}
  const shown = stored ?? { id: 'create-card', type: 'card', _isCreate: true as const, template }
  drawWithTexts(
    <ClmCardContentEditor
      content={shown}
      name=""
      onEditorChange={(told) => void Object.assign(state, told)}
      ref={handle}
    />,
  )
  return { handle, state }
}

/** The card's page, which says that it is there and hears what the editor tells it. */
async function openPage() {
  const frame = await screen.findByTitle<HTMLIFrameElement>('Preview of the card')
  const page = frame.contentWindow!
  const heard: { message: string; model?: CardModel; config?: { properties: { session: string } } }[] = []
  page.postMessage = ((data: (typeof heard)[number], origin: string) =>
    origin === 'http://localhost' && heard.push(data)) as typeof page.postMessage
  const say = (data: object, { source = page as Window, origin = 'http://localhost' } = {}) =>
    fireEvent(window, new MessageEvent('message', { data, source, origin }))
  return { say, heard, frame }
}

it('shows on the card each word that somebody writes, and names the card after it', async () => {
  await start()
  const { handle, state } = await openEditor()
  const { say, heard, frame } = await openPage()
  expect(frame.src).toMatch(/^http:\/\/localhost\/contents\/templates\/.*index\.html\?context=edit&editing=true$/)

  say({ message: 'onApiReady' })
  expect(heard.map(({ message }) => message)).toEqual(['api.init', 'onmodelupdate'])
  expect(state).toEqual({ isDirty: true, isUntouched: true, isValid: true, defaultName: 'Today' })

  await userEvent.type(screen.getByLabelText('Second line'), 'Until two')
  const hours = (model?: CardModel) => model?.inputs.find(({ name }) => name === 'hours')?.value
  await expect.poll(() => hours(heard.at(-1)?.model)).toBe('Until two')
  expect(state.isUntouched).toBe(false)
  expect(await handle.current?.getModel()).toMatchObject({ templateId: board.id, templateType: 'orvanti.card.menu' })
})

it('tells nobody but the card’s page who is signed in, and hears nobody else', async () => {
  await start()
  const { state } = await openEditor(menu.id)
  const { say, heard } = await openPage()
  const ready = { message: 'onapiready' }
  say(ready, { source: window })
  say(ready, { origin: 'https://elsewhere.example' })
  expect(heard).toEqual([])

  say(ready)
  expect(heard[0]?.config?.properties.session).toBeTruthy()
  say({ message: 'api.updatemodelcustomdata', customData: { isValid: false } }, { source: window })
  expect(state.isValid).toBe(true)
  say({ message: 'api.updatemodelcustomdata', customData: { isValid: false } })
  await expect.poll(() => state.isValid).toBe(false)
})

it('hides what a switch makes needless, and goes back to what is stored', async () => {
  await start()
  const { handle, state } = await openEditor(menu.id)
  const currency = await screen.findByLabelText('Before each price')
  expect(state.isDirty).toBe(false)

  await userEvent.click(screen.getByLabelText('Show prices'))
  expect(currency.isConnected).toBe(false)
  expect(state.isDirty).toBe(true)
  const { model } = (await handle.current?.getModel()) ?? {}
  expect(model?.inputs.find(({ name }) => name === 'showPrices')?.value).toBe(false)

  await userEvent.type(screen.getByLabelText('Second line'), 'Until two')
  handle.current?.cancel()
  await screen.findByLabelText('Before each price')
  expect(screen.getByLabelText<HTMLInputElement>('Second line').value).toBe('')
  expect(state.isDirty).toBe(false)
})

it('can’t be saved as long as the card’s model hasn’t come', async () => {
  const { network } = await start()
  vi.spyOn(console, 'error').mockReturnValue()
  network.troubles.push({ request: 'model.json', effect: 'fails' })
  const { handle, state } = await openEditor(menu.id)
  await screen.findByText(/didn’t load/)
  expect(state.isValid).toBe(false)
  expect(() => handle.current?.getModel()).toThrow()

  network.troubles.length = 0
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }))
  await screen.findByLabelText('Second line')
  expect(state.isValid).toBe(true)
})

it('asks whoever would replace what a colleague has written on the card since', async () => {
  const { data } = await start()
  const { handle } = await openEditor(menu.id)
  await userEvent.type(await screen.findByLabelText('Second line'), 'Until two')
  expect(await handle.current?.getModel()).toHaveProperty('model')

  const soup = { name: 'headline', type: 'richtext', value: { text: 'Soup', html: '<p>Soup</p>' } }
  data.contents.change(menu.id, { model: { inputs: [soup] } })
  for (const isMine of [false, true]) {
    const saving = Promise.resolve(handle.current?.getModel())
    const answer = saving.then(Boolean, () => false)
    await expect.poll(() => openDialogs.length).toBe(1)
    const { close, dismiss } = (openDialogs[0] as OpenDialog).props
    await (isMine ? close(true as never) : dismiss('cancel'))
    expect(await answer).toBe(isMine)
  }
})
