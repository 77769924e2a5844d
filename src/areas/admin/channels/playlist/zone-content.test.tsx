import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { observer } from 'mobx-react-lite'
import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content } from '~instance/library/content'
import { person } from '~instance/people/person'
import { contentIn, deviceTemplate } from '~instance/playlists/playlist'
import { playlistHelper } from '~/data/playlists/playlist-helper'
import { playlistService } from '~/data/playlists/playlist-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { createOpenChannel, OpenChannelContext, useOpenChannel } from '../editor/open-channel'
import { createSeenAnswers, SeenAnswersContext } from './seen-answers'
import { PlaylistZoneContent } from './zone-content'
import { findZone } from './zones'

const { ApprovalAction, ChangeSetStatus } = RAZEnums

const template = deviceTemplate({
  name: 'A picture',
  zones: [{ zoneId: 'picture', name: 'Picture', type: 'content', settings: { maxItems: 1 } }],
})
const mill = channel({
  name: 'Mill',
  deviceTemplate: template,
  playlist: { approval: { approvalRequired: true, actions: [ApprovalAction.Add, ApprovalAction.Disable] } },
})
const [roof, lake] = [content({ name: 'Roof' }), content({ name: 'Lake' })]
const editor = (firstName: string) =>
  person({ firstName, lastName: 'Quispe', rights: [`channels.channel.${mill.id}.rw`] })
const [rosa, piet] = [editor('Rosa'), editor('Piet')]

const start = () =>
  startInstance({
    as: rosa,
    people: [rosa, piet, maya],
    channels: [mill],
    contents: [roof, lake],
    playlistSources: [contentIn(mill, roof, { zoneId: 'picture' })],
  })

const Zone = observer(function Zone() {
  const { item } = useOpenChannel().playlist
  const zone = item && findZone(item, 'picture')
  return zone && <PlaylistZoneContent playlist={item} zone={zone} />
})

async function draw() {
  const open = createOpenChannel(mill.id)
  await Promise.all([open.channel.read(), open.playlist.read()])
  const { item: shown } = open.channel
  if (!shown) throw new Error('The channel is missing.')
  const answers = createSeenAnswers(mill.id)
  const drawn = drawWithTexts(
    <OpenChannelContext value={{ ...open, shown }}>
      <SeenAnswersContext value={answers}>
        <Zone />
      </SeenAnswersContext>
    </OpenChannelContext>,
  )
  return {
    ...drawn,
    async leave() {
      drawn.unmount()
      await answers.dismiss()
    },
  }
}

test('a new picture waits for a yes, and only who wants it can take it back', async () => {
  const { signInAs } = await start()
  await playlistHelper.addContentToPlaylist(mill.id, [{ _dtoType: 'libraryContent', ...lake }], 'picture')
  const ofRosa = await draw()
  await screen.findByText('Lake')
  expect(screen.getByRole('button', { name: 'Take it back' })).toBeDefined()
  await userEvent.click(screen.getByRole('button', { name: 'On displays now' }))
  await screen.findByText('Roof')
  ofRosa.unmount()

  await signInAs(piet)
  const ofPiet = await draw()
  await screen.findByText('Lake')
  expect(screen.queryByRole('button', { name: 'Take it back' })).toBeNull()
  ofPiet.unmount()

  await signInAs(maya)
  await draw()
  await userEvent.click(await screen.findByRole('button', { name: 'Pending' }))
  await userEvent.click(await screen.findByRole('button', { name: 'Approve' }))
  await userEvent.click(await screen.findByRole('button', { name: 'Approve' }))
  await waitFor(() => expect(screen.queryByRole('button', { name: 'With changes' })).toBeNull())
  expect((await playlistService.getPlaylistItems(mill.id)).items.map(({ name }) => name)).toEqual(['Lake'])
})

test('an editor reads why the only picture stays, and the answer goes when it has been read', async () => {
  const { data, signInAs } = await start()
  const [item] = (await playlistService.getPlaylistItems(mill.id)).items
  await playlistHelper.addContentToPlaylist(mill.id, [{ _dtoType: 'libraryContent', ...lake }], 'picture')
  await signInAs(maya)
  const [wanted] = (await playlistService.getPlaylistItems(mill.id, true)).items
  await playlistService.updatePlaylistItemApproval(mill.id, wanted!.id, {
    status: ChangeSetStatus.Declined,
    comments: 'Too dark',
  })

  await signInAs(piet)
  const ofPiet = await draw()
  await screen.findByText('Roof')
  await ofPiet.leave()
  expect(data.changeSets.all()).toHaveLength(1)

  await signInAs(rosa)
  const ofRosa = await draw()
  await userEvent.click(await screen.findByRole('button', { name: 'Declined' }))
  await screen.findByText(/Too dark/)
  screen.getByText('Roof')
  await ofRosa.leave()
  expect(data.changeSets.all()).toEqual([])
  expect((await playlistService.getPlaylistItems(mill.id, true)).items).toMatchObject([{ id: item!.id }])
})

test('answers go once those have seen them who asked', async () => {
  const { data, signInAs } = await start()
  const read = async () => (await playlistService.getPlaylistItems(mill.id, true)).items
  const [item] = await read()
  for (const somebody of [piet, rosa]) {
    await signInAs(somebody)
    await playlistService.updatePlaylistItems(mill.id, [{ id: item!.id, disabled: true }])
  }
  await signInAs(maya)
  await playlistService.updatePlaylistItemApproval(mill.id, item!.id, { status: ChangeSetStatus.Declined })
  const isLeft = ({ id }: typeof rosa) => data.changeSets.all().some((change) => change.createdByUserId === id)

  for (const [somebody, left] of [
    [maya, [true, true]],
    [rosa, [false, true]],
    [piet, [false, false]],
  ] as const) {
    await signInAs(somebody)
    const answers = createSeenAnswers(mill.id)
    answers.noteItems(await read())
    await answers.dismiss()
    expect([rosa, piet].map(isLeft)).toEqual(left)
  }
})
