import { networkService } from '~/data/locations/network-service'
import { publishingService } from '~/data/publishing/publishing-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { removeDuplicates, sort } from '~/platform/lists'
import { sessionService } from '~/platform/session/session-service'
import type { TargetTag } from './target'
import { type UserTargetOptions, findUserTargets } from './target-directory'
import { targetTag } from './target-tag'

const { ResourceType } = RAZEnums

export interface UserTagsOptions extends Pick<UserTargetOptions, 'minPermission' | 'locationId'> {
  /** "user", "usergroup", "audience" and "network", separated by commas. The first two when missing. */
  searchType?: string
  /** Where the locations begin that are offered: at the current one unless given. */
  topLocations?: { id: string; name: string }[]
  /** In place of a search: only these are offered. */
  users?: readonly { id: string; name: string; group?: string; thumbnail?: string | null }[]
}

/** The kinds that a `searchType` names, in any case. */
export const kindsIn = (searchType = 'user,usergroup'): ReadonlySet<string> =>
  new Set(searchType.toLowerCase().split(','))

/** Whoever fits what was typed. What one search doesn't find out, the others still do. */
export async function findUserTags(keywords: string, options: UserTagsOptions): Promise<TargetTag[]> {
  if (options.users) return findAmong(options.users, keywords)
  const kinds = kindsIn(options.searchType)
  const type = ['user', 'usergroup'].filter((kind) => kinds.has(kind)).join()
  const answers = await Promise.allSettled([
    ...(kinds.has('audience') ? [findAudiences(keywords)] : []),
    ...(type ? [findPeople(keywords, { ...options, type })] : []),
    ...(kinds.has('network') ? [findLocations(keywords, options.topLocations)] : []),
  ])
  const failure = answers.find((answer) => answer.status === 'rejected')
  const found = answers.filter((answer) => answer.status === 'fulfilled')
  if (failure && found.length === 0) throw failure.reason
  const tags = found.flatMap(({ value }) => value)
  removeDuplicates(tags, 'id')
  return tags
}

/** In the order of the characters, whatever the language. */
const findAmong = (users: NonNullable<UserTagsOptions['users']>, keywords: string): TargetTag[] =>
  users
    .filter(({ name }) => name.toLowerCase().includes(keywords.toLowerCase()))
    .toSorted((one, other) => (one.name < other.name ? -1 : Number(one.name > other.name)))
    .map(({ id, name, group, thumbnail }) => ({ id, name, tagType: 'user', group, icon: { name, thumbnail } }))

const findPeople = (keywords: string, { type, minPermission, locationId }: UserTargetOptions) =>
  findUserTargets({ keywords, maxResults: 10, sortBy: 'name' }, { type, minPermission, locationId }).map(({ items }) =>
    items.map(({ id, name, email, resourceType, thumbnail, user, userGroup }) =>
      targetTag({ id, name, email, type: resourceType, icon: { name, thumbnail }, source: user ?? userGroup }),
    ),
  )

/** Those at the top are always among them. */
async function findLocations(keywords: string, tops = [findCurrentLocation()]): Promise<TargetTag[]> {
  const filters = [
    { key: 'flatten', value: true },
    { key: 'traversesubnetworks', value: true },
  ]
  const below = await Promise.all(
    tops.map(({ id }) => networkService.getSubnetworks(id, { keywords, maxResults: 10, sortBy: 'name', filters })),
  )
  const tags = [...below.flatMap(({ items }) => items), ...tops.filter(({ id }) => id)].map(({ id, name }) =>
    targetTag({ id, name, type: ResourceType.Network }),
  )
  sort(tags, 'name')
  return tags
}

function findCurrentLocation() {
  const { currentNetworkId, currentNetworkName = '' } = sessionService.getUserSession()
  return { id: currentNetworkId ? String(currentNetworkId) : '', name: currentNetworkName }
}

async function findAudiences(keywords: string): Promise<TargetTag[]> {
  const { items } = await publishingService.getTargets({
    keywords,
    maxResults: 20,
    sortBy: 'name',
    filters: [
      { key: 'targetTypes', value: 'audience' },
      { key: 'includesourceobject', value: 'true' },
      { key: 'includetargetobject', value: 'true' },
    ],
  })
  const tags = items.map(({ targetId: id, name, audience }) =>
    targetTag({ id, name, type: ResourceType.Audience, source: { id, name, userCount: audience?.userCount ?? 0 } }),
  )
  sort(tags, 'name')
  removeDuplicates(tags, 'id')
  return tags
}
