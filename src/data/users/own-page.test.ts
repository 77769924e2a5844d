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

test('what people say about themselves is saved, also when nobody hears of it', async () => {
  const { data, network } = await startInstance({ as: jonas, locations })
  const edits = { biography: 'Upstairs', attributes: new Map() }
  network.troubles = [{ request: 'PATCH', effect: 'is done, but its answer is lost' }]
  expect((await ownPage.save(edits)).biography).toBe('Upstairs')
  expect(data.people.get(jonas.id).biography).toBe('Upstairs')

  network.troubles = [{ request: 'PATCH', effect: 'fails' }]
  await expect(ownPage.save({ ...edits, biography: 'Downstairs' })).rejects.toThrow()
})
