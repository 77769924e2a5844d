import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { browseService } from '~/data/publishing/browse-service'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import type { ServerResource } from '~/data/reservations/places/resource'
import { writeEventTime } from '~/data/reservations/bookings/event-labels'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import { eventClient } from '~/data/reservations/bookings/event-client'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { cssColorOf } from '~/kit/styles/color'
import { standInOf } from '~/parts/posts/post-stand-ins'
import { feedOfPost, titleOfPost } from '~/parts/posts/post-words'
import { DTOType } from '~/platform/enums/dto-type'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { removeDuplicates } from '~/platform/lists'
import type { Criteria } from '~/platform/requests/criteria'
import { imagePreview } from '~/platform/requests/media-addresses'
import { createTask, type Task } from '~/platform/requests/task'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { type SuggestedItem, type Suggestion } from './suggestion'

/** What the employee app's search can look for. "reservation" means buildings, places in them and own bookings. */
export type SearchType = 'content' | 'channel' | 'channelgroup' | 'reservation'

interface Group {
  heading: string
  search: (criteria: Criteria) => Task<Suggestion[]>
}

const shownOfEach = 5

/**
 * Looks for a keyword in all kinds at once, and answers what was found under headings. A kind that can't be read is left
 * out; only when none can, it fails.
 */
export const searchKeyword = (keywords: string, types: readonly SearchType[]): Task<Suggestion[]> =>
  createTask((work) => {
    const groups = groupsFor(types)
    const searches = groups.map(({ search }) => search({ keywords, limit: shownOfEach }))
    void Promise.allSettled(searches).then((answers) => {
      const failed = answers.filter((answer) => answer.status === 'rejected')
      if (failed[0] && failed.length === answers.length) return work.reject(failed[0].reason)
      return work.resolve(
        answers.flatMap((answer, index) =>
          answer.status === 'fulfilled' ? withHeading(groups[index]?.heading ?? '', answer.value) : [],
        ),
      )
    })
    return () => searches.forEach((search) => search.cancel())
  })

/** The reservation switches may have arrived since the last search. */
function groupsFor(types: readonly SearchType[]): Group[] {
  const { isBuildingReservationEnabled, isWorkspaceReservationEnabled } =
    browseReservationUIService.getReservationConfiguration()?.resourceReservationConfiguration ?? {}
  const places: Group[] = [
    {
      heading: t('COMMON.RESOURCES.BUILDINGS', 'Buildings'),
      search: isBuildingReservationEnabled ? searchReservableBuildings : searchMyBuildings,
    },
    ...(isWorkspaceReservationEnabled
      ? [{ heading: t('COMMON.RESOURCES.WORKSPACES', 'Rooms and desks'), search: searchWorkspaces }]
      : []),
    { heading: t('COMMON.RESOURCES.MY_RESERVATIONS', 'Your reservations'), search: searchReservations },
  ]
  const groups: Record<SearchType, Group[]> = {
    content: [{ heading: t('EMPLOYEEAPP.SEARCH.LABELS.NEWS', 'News'), search: searchContents }],
    channel: [{ heading: t('COMMON.RESOURCES.CHANNELS', 'Channels'), search: searchChannels }],
    channelgroup: [{ heading: t('COMMON.RESOURCES.CHANNEL_GROUPS', 'Channel groups'), search: searchChannelGroups }],
    reservation: places,
  }
  return inOrder.filter((type) => types.includes(type)).flatMap((type) => groups[type])
}

const inOrder: readonly SearchType[] = ['content', 'channel', 'channelgroup', 'reservation']

function withHeading(heading: string, found: Suggestion[]): Suggestion[] {
  const [first] = found
  return first ? [{ id: heading, name: heading, item: first.item, _isGroup: true }, ...found] : []
}

const suggest = (item: SuggestedItem, name: string, more: Partial<Suggestion> = {}): Suggestion => ({
  id: item.id,
  name: name || '',
  item,
  ...more,
})

const searchContents = (criteria: Criteria): Task<Suggestion[]> =>
  browseService.getContents(criteria).map(({ items }) => items.map(suggestPost))

/** A post that shows a content leads to that. */
function suggestPost(post: FeedPost): Suggestion {
  const { id, content, channelName } = post
  return suggest(
    content ? { ...content, postId: id, _dtoType: DTOType.ContentLibrary.Content } : post,
    titleOfPost(post),
    {
      id,
      hint: channelName ?? feedOfPost(post)?.name,
      thumbnail: postHelper.getPostCoverImage(post)?.thumbnailUrl,
      standIn: standInOf(post) ?? 'document',
    },
  )
}

const searchChannels = (criteria: Criteria): Task<Suggestion[]> =>
  browseService.getChannels(criteria).map(({ items }) =>
    items.flatMap(({ channel }) =>
      channel
        ? suggest(channel, channel.name, {
            hint: channel.caption,
            thumbnail: channel.thumbnailURL,
            standIn: 'channel',
          })
        : [],
    ),
  )

const searchChannelGroups = (criteria: Criteria): Task<Suggestion[]> =>
  browseService.getChannelGroups(criteria).map(({ items }) =>
    items.flatMap(({ channelGroup: group }) => {
      if (!group) return []
      const { customBackgroundResourceId, backgroundColor, updatedAt } = group
      return suggest(group, group.name, {
        hint: listFacts(group.channels.map(({ name }) => name)),
        thumbnail: imagePreview(customBackgroundResourceId, RAZEnums.ImageProfile.Low, updatedAt),
        standIn: 'channel-group',
        ...(backgroundColor && { color: cssColorOf(backgroundColor) }),
      })
    }),
  )

const searchReservableBuildings = (criteria: Criteria): Task<Suggestion[]> =>
  findReservable(criteria, 'building').map((items) => {
    removeDuplicates(items, 'id')
    return items.map((item) => suggest(item, item.name, { icon: 'icon-building' }))
  })

const searchMyBuildings = (criteria: Criteria): Task<Suggestion[]> =>
  resourceClient
    .getMyBuildings({ ...criteria, sortBy: 'name', filters: [{ key: 'includesourceobject', value: true }] })
    .map(({ items }) => {
      removeDuplicates(items, 'id')
      return items.map((item) => suggest(item, item.name, { icon: 'icon-building' }))
    })

const searchWorkspaces = (criteria: Criteria): Task<Suggestion[]> =>
  findReservable(criteria, reservationFiltersHelper.getResourceTypeFilters()).map((items) =>
    items.map((item) =>
      suggest(item, item.name, { icon: translateMapsPoi(item.subType, 'icon') ?? 'icon-room', hint: whereIs(item) }),
    ),
  )

/** From now on for half an hour. */
function findReservable(criteria: Criteria, types: string) {
  const now = Date.now()
  const filters = {
    types,
    startat: new Date(now),
    includesourceobject: true,
    endat: new Date(now + 30 * 60_000),
    reservablestatus: 'available,unavailable,checkin',
  }
  return availabilityClient
    .getReservableResources({ ...criteria, filters: Object.entries(filters).map(([key, value]) => ({ key, value })) })
    .map(({ items }) => items)
}

const whereIs = ({ floorName, networkName }: ServerResource) => listFacts([floorName, networkName])

const searchReservations = (criteria: Criteria): Task<Suggestion[]> =>
  eventClient
    .getMyEvents({
      ...criteria,
      filters: [
        { key: 'includesourceobject', value: 'true' },
        { key: 'startat', value: new Date() },
      ],
    })
    .map(({ items }) => items.map(suggestEvent))

const suggestEvent = (event: ReservationEvent): Suggestion =>
  suggest(event, event.title, {
    icon: translateMapsPoi(event.resource?.subType, 'icon') ?? 'icon-building',
    hint: writeEventTime(event),
  })
