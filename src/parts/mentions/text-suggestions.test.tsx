import { act, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { createRef } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { community } from '~instance/feeds/feed'
import { mentionApiService } from '~/data/mentions/mention-api-service'
import type { EditorHandle } from '~/kit/rich-text/editor/editor'
import { LiteEditor } from '~/kit/rich-text/editor/lite-editor'
import { contentOf } from '~/kit/rich-text/editor/stored-text'
import { plainTextOf } from '~/platform/texts/rich-text'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { MentionSuggestions, TagSuggestions } from './text-suggestions'

const runners = community({ name: 'Mayfair runners' })
let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ people: [maya], feeds: [runners], as: jonas })
})

function open(suggestions = <MentionSuggestions />) {
  const editor = createRef<EditorHandle>()
  drawWithTexts(
    <LiteEditor ref={editor} ariaLabel="Comment">
      {suggestions}
    </LiteEditor>,
  )
  const state = () => editor.current!.getEditorState()
  act(() => editor.current?.focus())
  return {
    /** As the keyboard of a phone does, which names no keys. */
    type: (words: string) => act(() => editor.current?.setEditorState(state().apply(state().tr.insertText(words)))),
    text: () => plainTextOf(contentOf(state())),
    content: () => contentOf(state()),
  }
}

test('whom somebody means is asked for once they pause, and chosen by keyboard', async () => {
  const asked = vi.spyOn(mentionApiService, 'getMentionableResources')
  const { type, text, content } = open()
  for (const letter of 'Ask @may') type(letter)
  await screen.findByRole('option', { name: /Maya Okafor/ })
  expect(asked.mock.calls.map(([, keyword]) => keyword)).toEqual(['may'])
  expect(screen.getByText('People').compareDocumentPosition(screen.getByText('Spaces'))).toBe(4)

  // They know the name, and don't wait until it has been searched for.
  type('a o')
  await userEvent.keyboard('{Enter}')
  expect(text()).toBe('Ask @Maya Okafor ')
  expect(Object.values(content().entityMap ?? {})[0]?.data?.mention).toMatchObject({
    id: maya.id,
    resource: { id: maya.id, name: 'Maya Okafor', type: 'User' },
  })
  expect(screen.queryByRole('listbox')).toBeNull()
})

test('a search that finds nothing says so, and a sentence is left alone', async () => {
  const { type, text } = open()
  type('@zzz')
  await screen.findByText('Nothing is called “zzz”.')
  await userEvent.keyboard('{Escape}')
  expect(screen.queryByRole('listbox')).toBeNull()
  type(', @home we')
  await expect.poll(() => screen.queryByRole('listbox')).toBeNull()
  expect(text()).toBe('@zzz, @home we')
})

test('a search that fails can be tried again', async () => {
  instance.network.troubles.push({ request: 'GET /api/v3/mention/resources', effect: 'fails' })
  const { type } = open()
  type('@may')
  const retry = await screen.findByRole('option', { name: 'Try again' })
  instance.network.troubles = []
  await userEvent.click(retry)
  await screen.findByRole('option', { name: /Maya Okafor/ })
})

test('a tag that nobody has used yet is taken when somebody chooses it, and not by the end of a line', async () => {
  const onTag = vi.fn()
  const { type, text } = open(<TagSuggestions onTag={onTag} />)
  type('Room #12')
  await screen.findByRole('option', { name: /#12/ })
  await userEvent.keyboard('{Enter}')
  expect([text(), onTag.mock.calls]).toEqual(['Room #12\n', []])
  type('#relay')
  await screen.findByRole('option', { name: /#relay/ })
  await userEvent.keyboard('{ArrowDown}{Enter}')
  expect([text(), onTag.mock.calls]).toEqual(['Room #12\n#relay ', [['relay']]])
})
