import { waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { community, topic } from '~instance/feeds/feed'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { locations, maya, ownAccount, top } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { BrowseChannelTypeahead } from './channel-typeahead'
import { type ChannelTagKinds, findChannelTags } from './find-channels'

const { Account } = RAZEnums.ResourceType
const publishTo = [{ targetId: ownAccount.id, targetType: Account, name: 'Pellandry' }]
const lunch = channel({ name: 'Lunch', publishTo })
const organisation = {
  locations,
  channels: [channel({ name: 'Welcome', publishTo }), lunch],
  channelGroups: [channelGroup({ name: 'House news', channelIds: [lunch.id], networkId: top.id })],
  feeds: [community({ name: 'Runners', memberIds: [maya.id] }), topic({ name: 'Craft' })],
}

test.each<[kinds: ChannelTagKinds, names: string[]]>([
  [{ includeCommunities: true }, ['Communities', 'Runners']],
  [
    { includeChannels: true, includeChannelGroups: true },
    ['Channels', 'Lunch', 'Welcome', 'Channel groups', 'House news'],
  ],
  [{}, []],
])('with %o, people choose from %o', async (kinds, names) => {
  await startInstance({ as: maya, ...organisation })
  expect((await findChannelTags('', kinds)).map(({ name }) => name)).toEqual(names)
})

test.each([
  ['a channel', lunch.id, 'Lunch'],
  ['one that doesn’t exist', 'gone', 'No channel'],
])('looks up %s', async (_, channelId, name) => {
  await startInstance({ as: maya, ...organisation })
  const { onLoad } = await lookUp(channelId)
  expect(onLoad).toHaveBeenCalledWith(expect.objectContaining({ name }))
})

test('a channel that can’t be read now stays chosen', async () => {
  const { network } = await startInstance({ as: maya, ...organisation })
  for (const request of ['GET /api/v3/contentfeed', 'GET /api/v3/channeldirectory']) {
    network.troubles.push({ request, effect: 'fails' })
  }
  const { onLoad } = await lookUp(lunch.id)
  // Saved as "no channel", a display would go dark.
  expect(onLoad).not.toHaveBeenCalled()
  expect(toasts.at(-1)?.message).toBe('Error retrieving channel.')
})

async function lookUp(channelId: string) {
  const onLoad = vi.fn()
  const onLoading = vi.fn()
  drawWithTexts(<BrowseChannelTypeahead {...{ model: null, onChange() {}, channelId, onLoad, onLoading }} />)
  await waitFor(() => expect(onLoading).toHaveBeenLastCalledWith(false))
  return { onLoad }
}
