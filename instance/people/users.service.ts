import type { GeneralConfiguration, OwnChanges, ServerUser, UserFilters } from '~/data/users/user'
import type { RuleSearch } from '~/data/targets/rule-search'
import { choose } from '../core/lists'
import { drawPicture, pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { pick } from '../core/table'
import { reachedBy } from '../targets/rules'
import { findSentFile } from '../workspaces/workspace'
import type { Person } from '../core/person'
import { directoryPage } from './directory'
import { traitsOf } from './targets'
import { choice, profiles, showProfile, showUser, users } from './users'

export const service = defineService({
  collections: { '/': users, '/profiles': profiles },
  operations: {
    'GET /me': (call) => showUser(call.me, call),
    'PATCH /me': (call) => showUser(changeMyself(call), call),
    'GET /configuration/general': (): GeneralConfiguration => ({ homeLocationConfig: { canChangeHomeLocation: true } }),
    'GET /directories': directoryPage,
    'POST /rules/search': (call) => {
      const { data } = call
      const { rules } = call.body<RuleSearch>()
      return users.page(
        call,
        reachedBy(rules, data.people.all(), (person, criterion) => traitsOf(person, criterion, data)),
      )
    },
    'GET /cursor': (call) => users.cursorPage(call, 'nextPage'),
    'GET /favorites': (call) =>
      profiles.page(
        call,
        call.data.people.all().filter(({ id }) => call.me.favouriteIds.includes(id)),
      ),
    'GET /profiles/filters': (call) => {
      const everybody = call.data.people.all().map((somebody) => showProfile(somebody, call))
      return filtersFor(choose(everybody, call, choice))
    },
    'GET /profiles/:id/coverphoto': (call) => {
      const { homeNetworkId } = call.data.people.get(call.params.id)
      return pictureOf(call.data.locations.get(homeNetworkId), call, 'image-mid')
    },
  },
  // The page's own pictures come without a login.
  openOperations: { 'GET /:id/avatar': ({ params, data }) => drawPicture(params.id, data) },
})

/** People may change less about themselves than their administrators. */
function changeMyself({ data, me, body }: Call): Person {
  const { avatar, isRemoveAvatar, ...sent } = body<OwnChanges>()
  const changes: Partial<Person> = pick<Person>(sent, ['firstName', 'lastName', 'homeNetworkId'])
  if (changes.homeNetworkId) data.locations.get(changes.homeNetworkId)
  if (isRemoveAvatar) Object.assign(changes, { picture: undefined })
  if (avatar) {
    const file = findSentFile(avatar.url, data)
    if (!file?.type.startsWith('image/')) throw new Refusal(400, { message: 'This isn’t a picture.' })
    changes.picture = file
  }
  return { ...me, ...data.people.change(me.id, changes) }
}

const filtersFor = (people: ServerUser[]): UserFilters => ({
  homeLocations: countValues(people.map(({ homeNetworkId, homeNetworkName }) => [homeNetworkId, homeNetworkName])),
  departments: countValues(people.map(({ department }) => [department])),
})

function countValues(values: [value?: string, name?: string][]): UserFilters['departments'] {
  const found = new Map<string, UserFilters['departments'][number]>()
  for (const [value, name = value] of values) {
    if (value && name) found.set(value, { value, name, count: (found.get(value)?.count ?? 0) + 1 })
  }
  return [...found.values()].toSorted((one, other) => one.name.localeCompare(other.name))
}
