import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { sessionService } from '~/platform/session/session-service'
import type { Channel } from './channel'
import { channelService } from './channel-service'

interface Place {
  /** Among those of the one location. */
  isNear: boolean
  start: number
}
interface Stretch {
  items: Channel[]
  /** Missing at the end. */
  next?: Place
}

/**
 * Channels that the person may change, wherever they are. Those of one location come first: of the current one unless
 * another is given. The list goes on by cursor.
 */
export async function findEditableChannels(
  { cursor, maxResults, limit = maxResults ?? 20, ...criteria }: Criteria,
  networkId: string | number | undefined = sessionService.getUserSession().currentNetworkId,
): Promise<{ items: Channel[]; nextPageCursor?: string }> {
  const [part, start] = String(cursor ?? '').split(' ')
  let next: Place | undefined = { isNear: part ? part === 'near' : Boolean(networkId), start: Number(start) || 0 }
  const items: Channel[] = []
  // A list ends at a page without rows, and one location may have none.
  while (next && items.length < limit) {
    // Each says where the next one begins.
    // oxlint-disable-next-line no-await-in-loop
    const stretch: Stretch = await read(next, { ...criteria, limit }, networkId)
    items.push(...stretch.items)
    next = stretch.next
  }
  return { items, ...(next && { nextPageCursor: `${next.isNear ? 'near' : 'all'} ${next.start}` }) }
}

async function read(
  { isNear, start }: Place,
  criteria: Criteria,
  networkId: string | number | undefined,
): Promise<Stretch> {
  const { items, size } = await channelService.getChannels(
    criteriaHelper.withFilters(
      { ...criteria, start, currentPage: undefined },
      { permissions: 'rw', networkid: isNear ? networkId : undefined },
    ),
  )
  const end = start + items.length
  const next = items.length > 0 && end < size ? { isNear, start: end } : isNear && { isNear: false, start: 0 }
  return {
    items: isNear ? items : items.filter((channel) => channel.networkId !== networkId),
    ...(next && { next }),
  }
}
