import { act, screen, waitFor } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { AllSelection, NodeSelection, TextSelection } from 'prosemirror-state'
import { createRef } from 'react'
import { beforeEach, expect, test } from 'vitest'
import { undoEditorState } from '~/kit/rich-text/editor/block-commands'
import { Editor, type EditorHandle } from '~/kit/rich-text/editor/editor'
import { contentOf } from '~/kit/rich-text/editor/stored-text'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { startInstance, whenAnswered } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { WritingHelp } from './writing-help'

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  // Nothing is laid out here, and the editor brings its caret into sight.
  const { getClientRects, getBoundingClientRect } = document.body
  Object.assign(Range.prototype, {
    getClientRects: getClientRects.bind(document.body),
    getBoundingClientRect: getBoundingClientRect.bind(document.body),
  })
  instance = await startInstance({ as: jonas })
})

const content: RichTextContent = {
  blocks: [
    { key: 'a', type: 'header-two', text: 'The kiln. Warm.' },
    { key: 'b', type: 'atomic', text: ' ', entityRanges: [{ offset: 0, length: 1, key: 0 }] },
    { key: 'c', text: 'Bring cake. Or bread.' },
  ],
  entityMap: { 0: { type: 'divider', data: {} } },
}

function draw(text: RichTextContent | string = content) {
  const editor = createRef<EditorHandle>()
  const HelpedText = () => (
    <Editor plugins={[]} ref={editor} content={text}>
      <WritingHelp />
    </Editor>
  )
  drawWithTexts(<PlacedScreen Screen={HelpedText} properties={{}} />)
  const change = (
    next: (state: ReturnType<EditorHandle['getEditorState']>) => ReturnType<EditorHandle['getEditorState']>,
  ) => act(() => editor.current?.setEditorState(next(editor.current.getEditorState())))
  const read = () => contentOf(editor.current!.getEditorState())
  const lines = () => read().blocks?.map(({ type, text }) => (type === 'atomic' ? '–' : text))
  return { change, read, lines }
}

const click = async (role: string, name: string) => userEvent.click(await screen.findByRole(role, { name }))

test('the selected words are written anew while their writer types on before them', async () => {
  const { change, lines } = draw()
  const openButton = await screen.findByRole('button', { name: 'Write with AI' })
  change((state) => state.apply(state.tr.setSelection(TextSelection.create(state.doc, 19, 40))))
  await userEvent.click(openButton)
  await click('button', 'Shorter')
  change((state) => state.apply(state.tr.insertText('Hello! ', 1)))
  await click('button', 'Insert')
  await click('menuitem', 'Replace')
  expect(lines()).toEqual(['Hello! The kiln. Warm.', '–', 'Bring cake.'])
  change((state) => undoEditorState(state) ?? state)
  expect(lines()).toEqual(['Hello! The kiln. Warm.', '–', 'Bring cake. Or bread.'])
})

test('without a selection it is about the whole text, whose pictures stay', async () => {
  const { change, lines } = draw()
  await click('button', 'Write with AI')
  await click('button', 'Tone')
  await click('menuitem', 'Enthusiastic')
  await click('button', 'Shorter')
  await click('button', 'Insert')
  await click('menuitem', 'Insert below')
  expect(lines()).toEqual(['The kiln. Warm.', '–', 'Bring cake. Or bread.', 'The kiln!'])

  change((state) => state.apply(state.tr.setSelection(new AllSelection(state.doc))))
  await click('button', 'Write with AI')
  await click('button', 'Shorter')
  await click('button', 'Insert')
  await click('menuitem', 'Replace')
  expect(lines()).toEqual(['The kiln.', '–'])
})

test('of a selected picture there is one, and the new words stand below it', async () => {
  const { change, lines } = draw()
  await screen.findByRole('button', { name: 'Write with AI' })
  change((state) => state.apply(state.tr.setSelection(NodeSelection.create(state.doc, 17))))
  await click('button', 'Write with AI')
  await userEvent.type(screen.getByRole('textbox', { name: 'Your wish' }), 'it shows a kiln{Enter}')
  await click('button', 'Insert')
  expect(lines()).toEqual(['The kiln. Warm.', '–', 'It shows a kiln. More about it soon.', 'Bring cake. Or bread.'])
})

test('words that were typed among the marked ones aren’t lost', async () => {
  const { change, lines } = draw('Bring cake. Or bread.')
  await click('button', 'Write with AI')
  await click('button', 'Shorter')
  change((state) => state.apply(state.tr.insertText(' Please!', 12)))
  await click('button', 'Insert')
  await click('menuitem', 'Replace')
  expect(lines()).toEqual(['Bring cake. Please! Or bread.', 'Bring cake.'])
})

test('only the words are replaced, not the blank behind them, and those that stay keep their links and looks', async () => {
  const editor = draw(
    '<p><b>Teh kiln</b> is <a href="https://kiln.example/">warm</a> and <i>teh</i> cake is seperate. Come!</p>',
  )
  // With the blank behind the sentence.
  editor.change((state) => state.apply(state.tr.setSelection(TextSelection.create(state.doc, 1, 45))))
  await click('button', 'Write with AI')
  await click('button', 'Correct')
  await click('button', 'Insert')
  await click('menuitem', 'Replace')
  expect(editor.lines()).toEqual(['The kiln is warm and the cake is separate. Come!'])
  expect(editor.read().entityMap).toMatchObject({ 0: { type: 'LINK', data: { url: 'https://kiln.example/' } } })
  expect(editor.read().blocks?.[0]?.entityRanges).toEqual([{ offset: 12, length: 4, key: 0 }])
})

test('an empty text begins with a wish, and a failure says so', async () => {
  const { lines } = draw('')
  await click('button', 'Write with AI')
  expect(screen.queryByRole('button', { name: 'Shorter' })).toBeNull()
  instance.network.troubles.push({ request: 'POST /api/v3/contentintelligence/insights', effect: 'fails' })
  await userEvent.type(screen.getByRole('textbox', { name: 'Your wish' }), 'bring cake{Enter}')
  expect((await screen.findByRole('alert')).textContent).toBe('No text came back. Please try again.')
  instance.network.troubles.length = 0
  await userEvent.type(screen.getByRole('textbox', { name: 'Your wish' }), 'bring cake{Enter}')
  await click('button', 'Insert')
  expect(lines()).toEqual(['Bring cake. More about it soon.'])
})

test('without AI there is no button', async () => {
  instance.data.settings.contentFeedConfiguration = {}
  draw()
  await waitFor(() => expect(document.querySelector('[contenteditable]')).not.toBeNull())
  await whenAnswered()
  expect(screen.queryByRole('button', { name: 'Write with AI' })).toBeNull()
})
