import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { sessionService } from '~/platform/session/session-service'
import type { Channel } from './channel'
import { channelService } from './channel-service'

interface Place {
  /** Among those of the one location. */
  isNear: boolean
  start: number
}
interface Found extends ListPage<Channel> {
  /** Missing at the end. */
  nextPageCursor?: string
}

/**
 * Channels that the person may change, wherever they are. Those of one location come first: of the current one unless
 * another is given. The list goes on by cursor.
 */
export async function findEditableChannels(
  { cursor, maxResults, limit = maxResults ?? 20, ...criteria }: Criteria,
  networkId: string | number | undefined = sessionService.getUserSession().currentNetworkId,
): Promise<Found> {
  const read = ({ isNear, start }: Place, count = limit): Promise<ListPage<Channel>> =>
    channelService.getChannels(
      criteriaHelper.withFilters(
        { ...criteria, start, limit: count, currentPage: undefined },
        { permissions: 'rw', networkid: isNear ? networkId : undefined },
      ),
    )
  const [part, start, knownSize] = String(cursor ?? '').split(' ')
  let place: Place | undefined = { isNear: part ? part === 'near' : Boolean(networkId), start: Number(start) || 0 }
  let size = knownSize ? Number(knownSize) : undefined
  const items: Channel[] = []
  // A list ends at a page without rows, and one location may have none.
  while (place && items.length < limit) {
    // Each says where the next one begins.
    // oxlint-disable-next-line no-await-in-loop
    const page = await read(place)
    items.push(...page.items.filter((channel) => place?.isNear || channel.networkId !== String(networkId)))
    if (!place.isNear) size = page.size
    place = placeAfter(place, page)
  }
  size ??= (await read({ isNear: false, start: 0 }, 0)).size
  return { items, size, ...(place && { nextPageCursor: `${place.isNear ? 'near' : 'all'} ${place.start} ${size}` }) }
}

function placeAfter({ isNear, start }: Place, { items, size }: ListPage<Channel>): Place | undefined {
  const end = start + items.length
  if (items.length > 0 && end < size) return { isNear, start: end }
  return isNear ? { isNear: false, start: 0 } : undefined
}
