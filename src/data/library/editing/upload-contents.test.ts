import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { library } from '~instance/library/content'
import { playlistService } from '~/data/playlists/playlist-service'
import type { UploadPaneModel } from '~/data/uploads/upload-list'
import { openPanes, registerPanes } from '~/platform/panes'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { openPort } from '~/testing/port'
import { findTarget, uploadContents } from './upload-contents'

const house = library({ name: 'House' })
const lobby = channel({ name: 'Lobby' })
const listen = openPort()

test('a file that its channel refuses is in the library, and gets there at another try', async () => {
  registerPanes({ uploadPane: async () => ({ default: () => null }) })
  const { data, network } = await startInstance({ libraries: [house], channels: [lobby], as: maya })
  await listen()
  network.troubles.push({ request: `/${lobby.id}/sources`, effect: 'fails' })
  const notes: string[] = []
  const upload = uploadContents({
    files: [new File(['12345'], 'lake.jpg')],
    contentOptions: { libraryId: house.id, tags: ['summer'] },
    channel: { id: lobby.id, name: lobby.name },
  })
  upload.onNote(({ event }) => notes.push(event))
  expect(await upload).toMatchObject([{ name: 'lake', tags: ['summer'] }])
  const [file] = (openPanes[0]!.props.model as UploadPaneModel).files
  expect(file?.error).toContain('the channel Lobby didn’t take it')

  network.troubles.length = 0
  file?.tryAgain?.()
  await expect.poll(() => notes.at(-1)).toBe('content-added-to-channel')
  expect((await playlistService.getPlaylistItems(lobby.id)).items).toMatchObject([{ name: 'lake' }])
  expect(data.contents.all()).toHaveLength(1)
})

test('only the channel for which the editor was opened hands its zone on', () => {
  const opened = { id: 'lobby', zoneId: 'side' }
  const choose = (id: string, zoneId: string | null = null) => findTarget(opened, { channel: { id }, zoneId })
  expect(findTarget(opened)?.zoneId).toBe('side')
  expect(choose('lobby')?.zoneId).toBe('side')
  expect(choose('canteen')?.zoneId).toBeUndefined()
  expect(choose('canteen', 'top')?.zoneId).toBe('top')
  expect(findTarget(opened, { channel: null, zoneId: null })).toBeUndefined()
})
