import { GlobalSearchType } from '~/platform/enums/global-search-enums'
import { UniversalSearchEnums } from '~/platform/enums/universal-search-enums'

const { GlobalTypes, Types } = UniversalSearchEnums

const typesOfNames: Partial<Record<string, GlobalSearchType>> = {
  [Types.Community]: GlobalSearchType.community,
  [Types.Topic]: GlobalSearchType.topic,
  [Types.Post]: GlobalSearchType.post,
  [Types.Reservation]: GlobalSearchType.reservation,
  [Types.Place]: GlobalSearchType.place,
  [Types.Channel]: GlobalSearchType.channel,
  [Types.ChannelGroup]: GlobalSearchType.channelGroup,
  [Types.App]: GlobalSearchType.app,
  [Types.Visitor]: GlobalSearchType.visitor,
  [Types.People]: GlobalSearchType.user,
  [Types.Page]: GlobalSearchType.page,
  [Types.Story]: GlobalSearchType.story,
  [Types.Attachment]: GlobalSearchType.attachment,
}

const nameOfType = (type: GlobalSearchType): string | undefined =>
  Object.entries(typesOfNames).find(([, one]) => one === type)?.[0]

/** Each name once; events count as posts. Kinds without a tab of their own have no name here. */
export const searchTypesToTabNames = (types: readonly GlobalSearchType[]): string[] => [
  ...new Set(
    types.flatMap((type) => nameOfType(type === GlobalSearchType.eventPost ? GlobalSearchType.post : type) ?? []),
  ),
]

/**
 * All kinds that people may find who have these tabs. Films, events, polls, questions and praise come with posts; outside
 * documents depend on none.
 */
export const typesOfTabs = (names: readonly string[]): GlobalSearchType[] =>
  [...new Set(Object.values(GlobalTypes))].filter(
    (type) => type === GlobalTypes.SharePointDocument || names.includes(nameOfType(type) ?? Types.Post),
  )
