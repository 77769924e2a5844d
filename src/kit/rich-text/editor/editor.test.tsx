import { act, screen } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { StrictMode, createRef } from 'react'
import { expect, test, vi } from 'vitest'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { drawWithTexts } from '~/testing/texts'
import { undoEditorState } from './block-commands'
import { Editor, type EditorHandle } from './editor'
import { useEditor, useEditorState } from './editor-context'
import type { BlockComponentProps, EditorPlugin } from './editor-plugin'
import { createStore } from './editor-store'
import { atomicOf } from './schema'
import { contentOf } from './stored-text'

const object = (key: string, type: string) => ({
  key,
  type: 'atomic',
  text: ' ',
  entityRanges: [{ offset: 0, length: 1, key: type === 'sign' ? 0 : 1 }],
})
const content: RichTextContent = {
  blocks: [{ key: 'a', text: 'Kiln' }, object('b', 'sign'), object('c', 'toggleList')],
  entityMap: {
    0: { type: 'sign', data: { title: 'Hot' } },
    1: { type: 'toggleList', data: { header: 'Why is it hot?', description: { blocks: [{ text: 'Fire' }] } } },
  },
}

function Sign({ blockProps }: BlockComponentProps) {
  const { getEntityData, setEntityData, moveBlock, canMoveBlock, removeBlock } = blockProps
  const { title } = getEntityData()
  return (
    <div>
      <input
        aria-label="Sign"
        value={title}
        onChange={({ target }) => setEntityData({ ...getEntityData(), title: target.value }, false)}
      />
      <button onClick={() => moveBlock(-1)} disabled={!canMoveBlock(-1)}>
        Move up
      </button>
      <button onClick={removeBlock}>Remove</button>
    </div>
  )
}

const createSignPlugin = (): EditorPlugin => ({
  blockRendererFn: (block) => (atomicOf(block).entity.type === 'sign' ? { component: Sign } : undefined),
})

function Counter() {
  const count = useEditorState(({ doc }) => doc.childCount)
  const { getEditorRef } = useEditor()
  return <button onClick={() => getEditorRef()?.focus()}>{count} blocks</button>
}

test('a plugin draws its blocks, which keep their fields while they change, and the rest stays as readers see it', async () => {
  const user = userEvent.setup()
  const editor = createRef<EditorHandle>()
  const plugins = [createSignPlugin()]
  drawWithTexts(
    <StrictMode>
      <Editor ref={editor} plugins={plugins} content={content} ariaLabel="Article">
        <Counter />
      </Editor>
    </StrictMode>,
  )
  expect(screen.getByRole('textbox', { name: 'Article' }).textContent).toContain('Why is it hot?')

  const field = screen.getByRole('textbox', { name: 'Sign' })
  await user.type(field, ' and dry')
  expect(screen.getByRole('textbox', { name: 'Sign' })).toBe(field)
  const textsNow = () => {
    const { blocks, entityMap } = contentOf(editor.current!.getEditorState())
    return [blocks?.map(({ key }) => key).join(''), Object.values(entityMap ?? {}).map(({ data }) => data?.title)]
  }
  expect(textsNow()).toEqual(['abc', ['Hot and dry', undefined]])

  await user.click(screen.getByRole('button', { name: 'Move up' }))
  expect(textsNow()[0]).toBe('bac')
  await user.click(screen.getByRole('button', { name: 'Remove' }))
  expect(screen.getByRole('button', { name: '2 blocks' })).toBeTruthy()
  act(() => editor.current?.setEditorState(undoEditorState(editor.current.getEditorState())!))
  expect(textsNow()).toEqual(['bac', ['Hot and dry', undefined]])
})

test('hooks are asked in order until one has done it, and each plugin knows its own editor', () => {
  const asked: string[] = []
  const items = createStore<{ editor: unknown }>()
  const createPlugin = (name: string, answer: 'handled' | 'not-handled'): EditorPlugin => ({
    initialize: (access) => items.updateItem('editor', access),
    handleReturn: () => {
      asked.push(name)
      return answer
    },
    onChange: (state) => (state.doc.textContent === 'Kiln' ? state.apply(state.tr.insertText('!', 5)) : state),
  })
  const plugins = [
    createPlugin('list', 'not-handled'),
    createPlugin('mentions', 'handled'),
    createPlugin('last', 'handled'),
  ]
  const editor = createRef<EditorHandle>()
  const onChange = vi.fn()
  drawWithTexts(
    <StrictMode>
      <Editor ref={editor} plugins={plugins} placeholder="What’s new?" onChange={onChange} />
    </StrictMode>,
  )
  const text = screen.getByRole('textbox', { name: 'What’s new?' })
  text.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true }))
  expect(asked).toEqual(['list', 'mentions'])

  act(() => editor.current?.setContent('Kiln'))
  expect(text.textContent).toBe('Kiln!')
  expect(onChange).toHaveBeenLastCalledWith(editor.current?.getEditorState())
  expect(items.getItem('editor')).toMatchObject({ getEditorState: editor.current?.getEditorState })
})

test('the store tells those who have subscribed, in order, also of what is the same', () => {
  const store = createStore<{ link: string; isOpen: boolean }>({ link: 'a' })
  const heard: string[] = []
  const [first, second] = [(link: string) => heard.push(`1 ${link}`), (link: string) => heard.push(`2 ${link}`)]
  store.unsubscribeFromItem('link', first)
  store.subscribeToItem('link', first)
  store.subscribeToItem('link', second)
  store.updateItem('link', 'a')
  store.unsubscribeFromItem('link', first)
  store.updateItem('link', 'b')
  store.removeItem('link')
  expect(heard).toEqual(['1 a', '2 a', '2 b'])
  expect([store.getItem('link'), store.getItem('isOpen')]).toEqual([undefined, undefined])
})
