import { findHighestPlaces } from '~/data/locations/own-places'
import type { TargetTag } from '~/data/targets/target'
import { targetTag } from '~/data/targets/target-tag'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { RAZEnums, type ResourceType } from '~/platform/enums/raz-enums'
import { isGuid } from '~/platform/guids'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { mayChangeForEverybody } from './reach'

const { ResourceType: types } = RAZEnums

/** With whose eyes a list is seen: one of these in its address. Nobody chooses among them in the bar itself. */
export const viewerFilters = [
  { name: 'user', items: [] },
  { name: 'group', items: [] },
  { name: 'location', items: [] },
] as const

type FilterName = (typeof viewerFilters)[number]['name']

const kinds: readonly { name: FilterName; tagType: string; type: ResourceType }[] = [
  { name: 'user', tagType: 'user', type: types.User },
  { name: 'group', tagType: 'user-group', type: types.UserGroup },
  { name: 'location', tagType: 'network', type: types.Network },
]

/** Its name is still to be found. */
export function readViewer({ filters = [] }: ListQuery): TargetTag | undefined {
  for (const { name, ...kind } of kinds) {
    const id = String(filters.find(({ key }) => key === name)?.value ?? '')
    // Older links say "all" for everybody.
    if (isGuid(id)) return targetTag({ id, name: '', ...kind })
  }
  return undefined
}

export const writeViewer = (viewer: TargetTag | undefined): NonNullable<ListQuery['filters']> =>
  kinds.flatMap(({ name, tagType }) => (viewer?.tagType === tagType ? [{ key: name, value: viewer.id }] : []))

/** The same for the server. Whoever looks after some places gets what concerns these; a person sees what they see anywhere. */
export async function narrowToViewer({ filters = [], ...criteria }: Criteria): Promise<Criteria> {
  const { tagType, id } = readViewer({ filters }) ?? {}
  const others = filters.filter(({ key }) => !kinds.some(({ name }) => name === key))
  const own = mayChangeForEverybody() || tagType === 'user' ? [] : await findHighestPlaces()
  return criteriaHelper.withFilters(
    { ...criteria, filters: others },
    {
      viewas: tagType === 'user' ? id : undefined,
      usergroupids: tagType === 'user-group' ? id : undefined,
      locationids: tagType === 'network' ? id : own.map((place) => place.id).join() || undefined,
    },
  )
}
