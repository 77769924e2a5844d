import { expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { startInstance } from '~/testing/instance'
import { jonas, locations } from '~/testing/people'
import { ownPage, readCoverPhoto } from './own-page'

test('a new cover is fetched anew, and one that is taken away is gone', async () => {
  const file = { id: 'kiln', name: 'kiln.jpeg', type: 'image/jpeg', content: new Uint8Array(1) }
  const workspace = { ...newRecord(), personId: jonas.id, files: [file], listing: [], archives: [] }
  await startInstance({ as: jonas, locations, workspaces: [workspace] })

  await ownPage.saveCover(`https://pellandry.example/workspace/${workspace.id}/files/kiln/kiln.jpeg`)
  const { searchParams } = new URL(await readCoverPhoto(jonas.id, 360, 72))
  expect([...searchParams.keys()]).toEqual(expect.arrayContaining(['mid', 'timestamp']))

  await ownPage.removeCover()
  await expect(readCoverPhoto(jonas.id, 360, 72)).rejects.toBeUndefined()
})
