import { expect, test, vi } from 'vitest'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { playlistTableHelper } from './playlist-table-helper'

test('only what a channel has taken counts as added: people can leave a new content in the library', async () => {
  const editor = vi.spyOn(clmLibraryService, 'openContentEditor').mockResolvedValue({ content: [{}] })
  const add = () =>
    playlistTableHelper.openUploadContentModal({ id: '1', name: 'Lunch', totalItems: 0, totalDuration: 0 })
  expect(await add()).toBe(false)

  editor.mockImplementation(() => {
    clmLibraryService.fireLibraryEvent({ type: ConsoleEventEnums.Library.ContentPublish, state: 'success' })
    return Promise.resolve({ content: [{}] })
  })
  expect(await add()).toBe(true)
})
