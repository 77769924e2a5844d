/*
 * Serves the requests about people: listing them, changing or removing them singly and in batches,
 * and what callers do with their own record. Lists start from `findListed`, which narrows people
 * to those the caller may see before the collection makes a page of them. Changes to others start
 * from `findPerson`, which refuses before anything is written. Batches take the same path for each
 * id through `eachPerson`. Both collections, `users` and `profiles`, stand on the same table of
 * people.
 */
import type { OwnChanges, ServerUser, UserFilters } from '~/data/users/user'
import type { WrittenUser } from '~/data/users/written-user'
import type { RuleSearch } from '~/data/targets/rule-search'
import { mayWriteTo } from '../broadcasts/rights'
import { atWork, isOfSameAccount } from '../core/accounts'
import { inBatch } from '../core/batch'
import { fold } from '../core/fold'
import { choose } from '../core/lists'
import { drawPicture } from '../core/pictures'
import { Refusal } from '../core/refusal'
import { hasRight, splitRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { merge, pick } from '../core/table'
import { isHomeOpenTo } from '../locations/home-locations'
import { administers } from '../locations/location-tree'
import { reachedBy } from '../targets/rules'
import type { Person } from '../core/person'
import { peopleDirectoryPage } from './directory'
import { generalConfiguration } from './general-configuration'
import { keepingAnOwner, withOwnerKept } from './owners'
import { insistOnAdministrator } from './roles'
import { sendPasswordLink } from './passwords'
import { coverOperations } from './covers'
import { profileOperations } from './profiles'
import { traitsOfPerson } from './targets'
import { choice, profiles, showProfile, showUser, users } from './users'
import {
  changeGroups,
  insistOnLocation,
  insistOnPerson,
  ownFields,
  readPicture,
  readSpot,
  writePerson,
} from './written-person'

/**
 * What is left out stays as it is. `homeLocation` counts only together with `homeNetworkId`.
 */
interface BatchChange {
  id: string
  status?: Person['status']
  homeNetworkId?: string
  homeLocation?: WrittenUser['homeLocation']
}

export const service = keepingAnOwner(
  defineService({
    collections: { '/': users, '/profiles': profiles },
    operations: {
      ...profileOperations,
      ...coverOperations,
      'GET /': (call) => users.page(call, findListed(call)),
      'GET /cursor': (call) => users.cursorPage(call, 'nextPage', findListed(call)),
      'GET /:id': (call) => {
        const { id, homeNetworkId } = call.data.people.get(call.params.id)
        // People may read their own record without administering any location. For others, the
        // caller must administer the home location.
        if (id !== call.me.id && !administers(call.me, homeNetworkId, call.data)) throw new Refusal(403)
        // This entry stands before the collection's own handler and passes the call on once the
        // check is done.
        return users.operations['GET /:id']?.(call)
      },
      'PUT /:id': (call) => {
        // Found and checked before the body is written, so a refusal leaves the record as it was.
        const person = findPerson(call.params.id, call)
        return showUser(writePerson(person, call.body<WrittenUser>(), call), call)
      },
      'PATCH /:id/status': (call) => {
        setStatus(findPerson(call.params.id, call), call.body<Pick<Person, 'status'>>().status, call)
      },
      'DELETE /:id': (call) => removePerson(findPerson(call.params.id, call), call),
      'POST /:id/resetPassword': (call) => sendPasswordLink(findPerson(call.params.id, call), call),

      'POST /batchUpdate': (call) => {
        // When an id comes twice, the last entry counts and the person is handled once: a to
        // active, then a to inactive, makes a inactive.
        const changes = new Map(call.body<{ users: BatchChange[] }>().users.map((one) => [one.id, one]))
        return eachPerson([...changes.keys()], call, (person) => {
          const { status, homeNetworkId, homeLocation } = changes.get(person.id) ?? {}
          // The status goes first. If it's refused, as for somebody pending, the person's location
          // isn't changed either.
          if (status) setStatus(person, status, call)
          if (!homeNetworkId) return
          // Must come before the change, since the new location is one that the caller names
          // freely.
          insistOnLocation(homeNetworkId, call)
          // Location and spot are written in one change, because the spot is a floor and zone
          // within that location.
          call.data.people.change(person.id, { homeNetworkId, homeSpot: readSpot(homeLocation) })
        })
      },
      'POST /batchdelete': (call) =>
        eachPerson(call.body<{ userIds: string[] }>().userIds, call, (person) => removePerson(person, call)),
      'POST /usergroups/batchUpdateMembers': (call) => {
        const { userIds, usergroupIdsToAdd, usergroupIdsToRemove } =
          call.body<Record<'userIds' | 'usergroupIdsToAdd' | 'usergroupIdsToRemove', string[]>>()
        return eachPerson(userIds, call, (person) => {
          // Worked out for each person anew, as the result depends on the groups they are in
          // already.
          const groupIds = changeGroups(person, { add: usergroupIdsToAdd, remove: usergroupIdsToRemove, call })
          call.data.people.change(person.id, { groupIds })
        })
      },

      'GET /me': (call) => showUser(ownRecord(call), call),
      'PATCH /me': (call) => showUser(changeMyself(call), call),
      'PUT /me': (call) => {
        call.data.people.change(call.me.id, ownFields(call.body<WrittenUser>(), call))
        // Read from the table again, so that the answer has what was just written.
        return showUser(ownRecord(call), call)
      },
      'GET /configuration/general': ({ data }) => generalConfiguration(data),
      'PATCH /configuration/general': ({ data, me, body }) => {
        if (!hasRight(me, '#')) throw new Refusal(403)
        return Object.assign(generalConfiguration(data), merge(generalConfiguration(data), body()))
      },

      'GET /directories': peopleDirectoryPage,
      'POST /rules/search': (call) => {
        // The rules choose among all people, with `traitsOfPerson` telling what each has for a
        // criterion. The collection then makes the page from those reached.
        const { data } = call
        const { rules } = call.body<RuleSearch>()
        return users.page(
          call,
          reachedBy(rules, data.people.all(), (person, criterion) => traitsOfPerson(person, criterion, data)),
        )
      },
      'GET /favorites': (call) =>
        profiles.page(
          call,
          call.data.people.all().filter(({ id }) => call.me.favouriteIds.includes(id)),
        ),
      'GET /profiles/filters': (call) => {
        // The filters in `choice` look at profiles as they are shown, not at records, so everybody
        // is converted before choosing. The counts are of those left.
        const everybody = call.data.people.all().map((somebody) => showProfile(somebody, call))
        return filtersFor(choose(everybody, call, choice))
      },
    },
    // The page's own pictures come without a login.
    openOperations: {
      'GET /:id/avatar': ({ params, data }) =>
        // Members of a community may be in no directory.
        data.people.find(params.id) ? drawPicture(params.id, data) : new Response(null, { status: 204 }),
    },
  }),
)

/**
 * Administrators list the people of their locations, and so does whoever may send them broadcasts. Whoever publishes may count all, and find those who have a role: for
 * that the directory has no answer.
 */
function findListed(call: Call): Person[] {
  const { data, me, query } = call
  // Most have none of the words, and needn't be shown for that.
  const people = data.people.all().filter(havingWords(query.keyword ?? query.keywords ?? ''))
  // A right such as "network.*.channels.#", which `roles.ts` gives to publishers, has "channels"
  // as its first part.
  const isPublisher = me.rights.some((right) => splitRight(right).parts[0] === 'channels')
  // A limit of "0" asks for the number alone. Query values are text, hence the comparison with a
  // string.
  if (me.rights.includes('#') || (isPublisher && (query.limit === '0' || query.roles))) return people
  const own = people.filter(({ homeNetworkId: id }) => administers(me, id, data) || mayWriteTo(id, call))
  // An empty list is a proper answer for an administrator, for instance when no name has the
  // words. Others are refused here instead of getting an empty page.
  if (own.length === 0) insistOnAdministrator(me)
  return own
}

/**
 * The keywords are folded and split once, for use on many people. Each word must occur somewhere,
 * in whichever field: "anna sales" finds an Anna in Sales. Without keywords the only word is
 * empty, and everybody has it.
 */
function havingWords(keywords: string): (person: Person) => boolean {
  const words = fold(keywords).split(/\s+/)
  return (person) => words.every((word) => textOf(person).includes(word))
}

/**
 * Keyed by the record object itself, so a text goes when its record does. This holds only while a
 * change puts a new object in the table. Writing into a record directly would leave its old text
 * here.
 */
const texts = new WeakMap<Person, string>()

function textOf(person: Person): string {
  const known = texts.get(person)
  if (known !== undefined) return known
  const { firstName, lastName, displayName, email, jobTitle, department } = person
  // The spaces keep a word from matching across the end of one field and the start of the next.
  const text = fold([firstName, lastName, displayName, email, jobTitle, department].join(' '))
  texts.set(person, text)
  return text
}

/**
 * For handlers that change somebody else. People of another account are answered with 404, which
 * doesn't give away that they exist. Only then does `insistOnPerson` look at what the caller may
 * do.
 */
function findPerson(id: string, call: Call): Person {
  const person = call.data.people.get(id)
  if (!isOfSameAccount(person, call.me)) throw new Refusal(404)
  insistOnPerson(person, call)
  return person
}

/** One after the other, so that the last owner stays. */
const eachPerson = (ids: readonly string[], call: Call, change: (person: Person) => void) =>
  inBatch(ids, (id) => withOwnerKept(call.me, call.data, () => change(findPerson(id, call))))

/**
 * Somebody pending can't be given any status this way, not even the one they have.
 */
function setStatus({ id, status: before }: Person, status: Person['status'], { data }: Call): void {
  if (before === 'pending') throw new Refusal(400, 'They haven’t joined yet.')
  data.people.change(id, { status })
}

function removePerson({ id }: Person, { data }: Call): void {
  // Logins refer to the person by id, so they go first and none is left for somebody who is gone.
  for (const login of data.logins.all()) if (login.personId === id) data.logins.remove(login.id)
  data.people.remove(id)
}

/** Without what comes with groups, and as they are in the account in which they work. */
const ownRecord = ({ data, me, login }: Call): Person => atWork(data.people.get(me.id), login)

/** People may change less about themselves than their administrators. */
function changeMyself(call: Call): Person {
  const sent = call.body<OwnChanges>()
  // Only these three are copied. Anything else in the body, apart from the picture, has no effect.
  const changes: Partial<Person> = pick<Person>(sent, ['firstName', 'lastName', 'homeNetworkId'])
  // Only a move is checked. A client may send the present location back even if it isn't open to
  // the person.
  if (changes.homeNetworkId && changes.homeNetworkId !== call.me.homeNetworkId) {
    const home = call.data.locations.get(changes.homeNetworkId)
    if (!isHomeOpenTo(call.me, home, call.data)) throw new Refusal(403, `${home.name} isn’t open to you.`)
  }
  call.data.people.change(call.me.id, { ...changes, ...readPicture(sent, call) })
  return ownRecord(call)
}

const filtersFor = (people: ServerUser[]): UserFilters => ({
  homeLocations: countValues(people.map(({ homeNetworkId, homeNetworkName }) => [homeNetworkId, homeNetworkName])),
  departments: countValues(people.map(({ department }) => [department])),
})

/**
 * Pairs without a name use the value as name, as departments do, and so does a location whose name
 * isn't known. Empty values are skipped: Sales, Sales and an empty one give a single entry with a
 * count of 2.
 */
function countValues(values: [value?: string, name?: string][]): UserFilters['departments'] {
  const found = new Map<string, UserFilters['departments'][number]>()
  for (const [value, name = value] of values) {
    if (value && name) found.set(value, { value, name, count: (found.get(value)?.count ?? 0) + 1 })
  }
  // By name, not by count.
  return [...found.values()].toSorted((one, other) => one.name.localeCompare(other.name))
}
