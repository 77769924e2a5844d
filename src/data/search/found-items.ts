import type { FoundItem } from './found-item'
import { isItemOf, type SearchItem } from './universal-search-mapper'

const timeOf = (text: string | undefined): Date | undefined => (text ? new Date(text) : undefined)

/** An item of the type-ahead search as a hit. Nothing for kinds that the global search finds better. */
export function toFoundItem(item: Partial<SearchItem>): FoundItem | undefined {
  const { id = '', name = '', thumbnailUrl } = item
  const shared = { id, name, thumbnailUrl, highlights: {} }
  if (isItemOf('App', item)) {
    const { url, openLinkIn, iconClass, description, category } = item
    return { ...shared, type: 'app', url, openLinkIn, iconClass, description, category }
  }
  if (isItemOf('ChannelGroup', item)) {
    const { caption, backgroundColor, childCount, createdAt, updatedAt } = item
    const times = { createdAt: timeOf(createdAt), updatedAt: timeOf(updatedAt) }
    return { ...shared, type: 'channelGroup', caption, backgroundColor, childCount, ...times }
  }
  if (isItemOf('Place', item)) {
    const { description, capacity, placeType, placeSubType, networkId, networkName } = item
    return { ...shared, type: 'place', description, capacity, placeType, placeSubType, networkId, networkName }
  }
  if (isItemOf('Reservation', item)) {
    const { startAt, endAt, isAllDay, resourceName, notes, resources } = item
    const times = { startAt: timeOf(startAt), endAt: timeOf(endAt), isAllDay }
    return { ...shared, type: 'reservation', ...times, resourceName, notes, resources }
  }
  if (isItemOf('Visitor', item)) {
    const { startAt, endAt, eventId, visitorPurpose, visitorType, visitorStatus } = item
    const times = { startAt: timeOf(startAt), endAt: timeOf(endAt) }
    return { ...shared, type: 'visitor', ...times, eventId, visitorPurpose, visitorType, visitorStatus }
  }
  return undefined
}
