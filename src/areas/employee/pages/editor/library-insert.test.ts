import { expect, test } from 'vitest'
import { moveToEnd } from '~/kit/rich-text/editor/block-commands'
import { createEditorHost } from '~/kit/rich-text/editor/editor-host'
import { contentOf } from '~/kit/rich-text/editor/stored-text'
import { insertLibraryFiles } from './library-insert'

test('pictures become one gallery, films and files stand by themselves, and what has no place is named', () => {
  const file = (name: string, type: 'Image' | 'Video' | 'Document') => ({
    id: name,
    name,
    type,
    contentUrl: `/${name}`,
  })
  const { state, unknown } = insertLibraryFiles(moveToEnd(createEditorHost('Look:', []).access.getEditorState()), [
    file('plan.v2.pdf', 'Document'),
    file('one.png', 'Image'),
    file('film.mp4', 'Video'),
    file('two.png', 'Image'),
    file('README', 'Document'),
  ])
  const { blocks = [], entityMap = {} } = contentOf(state)
  const objects = blocks.flatMap(({ type, entityRanges }) =>
    type === 'atomic' ? (entityMap[entityRanges?.[0]?.key ?? -1] ?? []) : [],
  )
  expect(objects).toMatchObject([
    { type: 'image', data: { images: [{ url: '/one.png' }, { url: '/two.png' }] } },
    { type: 'video', data: { url: '/film.mp4' } },
    { type: 'file', data: { files: [{ filename: 'plan.v2', extension: 'pdf' }] } },
  ])
  expect(blocks[0]?.text).toBe('Look:')
  expect(unknown.map(({ name }) => name)).toEqual(['README'])
})
