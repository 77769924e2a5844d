import { expect, test } from 'vitest'
import { toFeedTargetItems } from './feed-target-items'

const svg = { contentUrl: '/icons/run.svg', contentFileName: 'run.svg' }
const channel = { id: 'c1', name: 'Canteen' }

test.each([
  [
    'a channel that displays play',
    { subType: 'LIVE', channel: { ...channel, icon: svg } },
    [['Channel', svg.contentUrl, undefined]],
  ],
  [
    'a community with a drawing',
    { subType: 'Community', channel: { ...channel, icon: svg } },
    [['Community', undefined, svg.contentUrl]],
  ],
  ['a feed without any picture', { channel }, [[undefined, undefined, undefined]]],
  ['a topic', { subType: 'topic', channel }, []],
  ['a group of channels', { type: 'ChannelGroup' as const, channel }, []],
])('people choose %s by its own picture, or not at all', (_, feed, shown) =>
  expect(
    toFeedTargetItems([{ type: 'Channel', ...feed }]).map(({ subtitle, imageSrc, icon }) => [subtitle, imageSrc, icon]),
  ).toEqual(shown),
)
