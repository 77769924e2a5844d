/*
 * Answers the requests that people make in the directory for themselves: their own profile, their
 * favourites, and the words for departments and job titles, beside a count of who joined in given
 * periods. The handlers read from and write to the tables in `call.data`, and changes to a person
 * go through `people.change`. Profiles are answered as `showProfile` builds them for the caller.
 */
import type { ServerUser } from '~/data/users/user'
import type { SentQuery } from '../analytics/count'
import { isInCareOf } from '../analytics/rights'
import { isOfSameAccount } from '../core/accounts'
import { groupBy } from '../core/derive'
import { fold } from '../core/fold'
import { pageOf } from '../core/lists'
import type { Call, Operations } from '../core/service'
import type { Person } from '../core/person'
import { showProfile } from './users'

/** What people do in the directory, beside looking. */
export const profileOperations: Operations = {
  'GET /profiles/me': (call) => showProfile(call.data.people.get(call.me.id), call),
  'PATCH /profiles/me': (call) => {
    const { displayName, biography, customAttributes = [] } = call.body<Partial<ServerUser>>()
    const person = call.data.people.get(call.me.id)
    // Ids that are unknown or belong to built-in attributes are dropped without a refusal. An
    // attribute sent without values gets an empty list.
    const changed = customAttributes.flatMap(({ id, values }) => {
      const attribute = call.data.userAttributes.find(id)
      return attribute && !attribute.isBuiltIn ? [[attribute.propertyName, values ?? []]] : []
    })
    // An attribute that is sent replaces its whole list, and those not sent stay.
    const attributes = { ...person.attributes, ...Object.fromEntries(changed) }
    // An empty display name is ignored, while an empty biography is written, so that people can
    // clear it.
    return showProfile(
      call.data.people.change(person.id, {
        attributes,
        ...(displayName && { displayName }),
        ...(biography !== undefined && { biography }),
      }),
      call,
    )
  },
  'GET /profiles/departments': (call) => findWords('department', call),
  'GET /profiles/jobtitles': (call) => findWords('jobTitle', call),

  'POST /favorites': ({ data, me, body }) => {
    const { favoriteUserIds } = body<{ favoriteUserIds: string[] }>()
    // Favourites [a, b] with [b, c] sent become [a, b, c].
    data.people.change(me.id, { favouriteIds: [...new Set([...me.favouriteIds, ...favoriteUserIds])] })
  },
  'DELETE /favorites': ({ data, me, body }) => {
    const { favoriteUserIds } = body<{ favoriteUserIds: string[] }>()
    data.people.change(me.id, { favouriteIds: me.favouriteIds.filter((id) => !favoriteUserIds.includes(id)) })
  },

  'POST /registeredusers/pivotreports': (call) => {
    const isCounted = isInCareOf(call)
    const people = call.data.people
      .all()
      .filter((person) => isOfSameAccount(person, call.me) && isCounted(person.homeNetworkId))
    return {
      results: call.body<SentQuery>().dateRanges.map((dateRange) => {
        // The end is outside the range, so adjoining ranges count nobody twice.
        const came = people.filter(({ createdAt }) => dateRange.startDate <= createdAt && createdAt < dateRange.endDate)
        const byStatus = groupBy(came, ({ status }) => [status])
        const items = [...byStatus].map(([name, { length: count }]) => ({ name, count }))
        return { dateRange, totalCount: came.length, items }
      }),
    }
  },
}

function findWords(field: 'department' | 'jobTitle', call: Call) {
  const words = new Set(call.data.people.all().map((person: Person) => person[field]))
  const fitting = [...words].filter((word) => word && fold(word).includes(fold(call.query.keyword ?? '')))
  // Only the limit is passed on, 50 unless the query has one.
  return pageOf(
    fitting.toSorted().map((name) => ({ name })),
    { ...call, query: { limit: call.query.limit ?? '50' } },
  )
}
