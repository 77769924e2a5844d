/*
 * Tests how chosen files fill in title and message, and what goes again with them. The hook runs
 * alone on the `edit` of a new session, and the test reads that object after each change.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { content } from '~instance/library/content'
import type { MediaFile } from '~/data/uploads/media-file'
import { change } from '~/platform/records'
import { startInstance, whenAnswered } from '~/testing/instance'
import { locations, maya } from '~/testing/people'
import { initSession } from '../session-mapper'
import { useFilledIn } from './filled-in'

const menu = content({ name: 'Menu', article: '<p>Noodles.</p>' })
const file: MediaFile = { id: String(menu.id), name: 'Menu.png', source: 'library', type: 'image' }

test('a file fills in what nobody has written, and takes only that away again', async () => {
  await startInstance({ as: maya, locations, contents: [menu] })
  const { edit } = initSession(undefined, 'here')
  const { result } = renderHook(() => useFilledIn(edit))
  const take = (files: MediaFile[]) => act(() => result.current(files))

  await take([file])
  expect(edit.title).toBe('Menu')
  await waitFor(() => expect(edit.message).toBe('<p>Noodles.</p>'))
  // Both texts are still exactly what was filled in, so both go.
  await take([])
  expect([edit.title, edit.message]).toEqual(['', ''])

  await take([file])
  // Before the article is here.
  change(edit, { title: 'Lunch', message: '<p>Soup.</p>' })
  // The article has to arrive before the last check, or the test would miss an answer that
  // overwrites what people wrote meanwhile.
  await whenAnswered()
  await take([])
  expect([edit.title, edit.message]).toEqual(['Lunch', '<p>Soup.</p>'])
})
