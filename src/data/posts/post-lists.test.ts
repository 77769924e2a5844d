import { expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { fromNow } from '~instance/core/times'
import { content } from '~instance/library/content'
import { featured, post } from '~instance/posts/post'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { findNeighbours, type FoundIn } from './post-lists'

const lunch = channel({ name: 'Lunch' })
const house = channelGroup({ name: 'House', channelIds: [lunch.id] })
const soup = content({ name: 'Soup' })

// All since the same moment, so that the newest comes first there too.
const onTop = featured(1)
/** The first is the newest. */
const posts = Array.from({ length: 20 }, (_, index) => {
  const updatedAt = fromNow({ minutes: -60 * (index + 1) })
  const isSoup = index % 2 === 0
  return post({
    title: `${isSoup ? 'Soup' : 'Soupless'} day ${index}`,
    feedIds: [lunch.id],
    updatedAt,
    publishedAt: updatedAt,
    ...(isSoup && { postType: 'Content', contentId: soup.id, ...onTop }),
  })
})
const idAt = (index: number) => posts[index]?.id ?? ''

test.each<[found: FoundIn, index: number, previous?: string, next?: string]>([
  [{ cgid: 'recent' }, 0, undefined, 'Soupless day 1'],
  [{ cgid: house.id, sort: '-updatedAt' }, 19, 'Soup day 18', undefined],
  [{ cgid: 'channels', chid: lunch.id }, 7, 'Soup day 6', 'Soup day 8'],
  // As the page of a feed lists them, and there by type.
  [{ chid: lunch.id, sort: '-updatedat' }, 7, 'Soup day 6', 'Soup day 8'],
  [{ chid: lunch.id, sort: '-updatedat', filter: 'Content' }, 4, 'Soup day 2', 'Soup day 6'],
  [{ cgid: 'featured' }, 4, 'Soup day 2', 'Soup day 6'],
  // People who looked for something leaf through what was found there.
  [{ keyword: 'soup' }, 8, 'Soupless day 7', 'Soupless day 9'],
  [{}, 3, undefined, undefined],
])('in %o, post %i stands between %s and %s', async (found, index, previous, next) => {
  await startInstance({ as: jonas, channels: [lunch], channelGroups: [house], contents: [soup], posts })
  const neighbours = await findNeighbours(idAt(index), index, found)
  expect([neighbours.previous?.title, neighbours.next?.title]).toEqual([previous, next])
})

test('posts that have come meanwhile don’t lead astray', async () => {
  const news = Array.from({ length: 4 }, (_, index) => post({ title: `News ${index}`, feedIds: [lunch.id] }))
  await startInstance({ as: jonas, channels: [lunch], contents: [soup], posts: [...news, ...posts] })
  const { previous, next } = await findNeighbours(idAt(2), 2, { cgid: 'recent' })
  expect([previous?.title, next?.title, next?.itemIndex]).toEqual(['Soupless day 1', 'Soupless day 3', 7])
})
