import { libraryService } from '~/data/library/library-service'
import type { ChannelAllocation } from '~/data/library/library'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { isRecord } from '~/platform/records'

/** A playlist channel that shows a content. */
export interface ShowingChannel {
  id: string
  label: string
  /** Those of its zones in which the content plays. */
  zoneIds: string[]
}

/** The first twenty, by name. None for a content that isn't stored yet. */
export async function readShowingChannels(contentId: string | undefined, keywords = ''): Promise<ShowingChannel[]> {
  if (!contentId) return []
  const criteria = { start: 0, limit: 20, sortBy: 'name', ...(keywords && { keywords }) }
  const { items } = await libraryService.getContentChannels(
    contentId,
    criteriaHelper.withFilters(criteria, { includesourceobject: true }),
  )
  return items.filter(({ channelType }) => channelType === RAZEnums.ChannelType.Playlist).map(toChoice)
}

const toChoice = ({ channelId, channelName, channelZones = [] }: ChannelAllocation): ShowingChannel => ({
  id: channelId,
  label: channelName,
  zoneIds: channelZones.flatMap((zone) => (isRecord(zone) && typeof zone.zoneId === 'string' ? [zone.zoneId] : [])),
})
