import type { ServerDelegate, ServerDelegatorUser } from '~/data/reservations/people/delegate'
import { isOfSameAccount } from '../core/accounts'
import { pageOf } from '../core/lists'
import type { Person } from '../core/person'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { newRecord } from '../core/table'
import { administers } from '../locations/location-tree'
import { emailOf } from '../people/users'

export const service = defineService({
  operations: {
    'GET /delegates': (call) =>
      pageOf(delegatesSeenBy(call), call, choice(call), ({ id, delegateeIds }): ServerDelegate => ({
        ...showPerson(id, call),
        delegatees: delegateeIds
          .filter((delegateeId) => call.data.people.find(delegateeId))
          .map((delegateeId) => showPerson(delegateeId, call)),
      })),
    'GET /delegates/users': (call) =>
      pageOf(
        call.data.people.all().filter((person) => maySettleFor(person, call)),
        call,
        { search: ['displayName', 'email'] },
        ({ id }): ServerDelegatorUser => ({
          ...showPerson(id, call),
          isDelegator: Boolean(call.data.delegates.find(id)),
        }),
      ),
    'POST /delegates': save,
    'PATCH /delegates': save,
    'POST /delegates/delete': (call) => {
      const people = call.body<string[]>().map((id) => toChange(id, call))
      people.forEach(({ id }) => call.data.delegates.remove(id))
    },
  },
})

/** Those that concern somebody, or that they may settle, as long as the people are there. */
const delegatesSeenBy = (call: Call) =>
  call.data.delegates.all().filter(({ id, delegateeIds }) => {
    const person = call.data.people.find(id)
    return person && (delegateeIds.includes(call.me.id) || maySettleFor(person, call))
  })

const choice = ({ data }: Call) => ({
  search: ({ id }: { id: string }) => data.people.find(id)?.displayName ?? '',
  filters: {
    delegateeId: ({ delegateeIds }: { delegateeIds: string[] }, ids: string[]) =>
      ids.some((id) => delegateeIds.includes(id)),
  },
})

function save(call: Call): void {
  const { userId, delegatees } = call.body<{ userId: string; delegatees: string[] }>()
  const { id } = toChange(userId, call)
  const { delegates } = call.data
  if (delegates.find(id)) delegates.change(id, { delegateeIds: delegatees })
  else delegates.add({ ...newRecord(), id, delegateeIds: delegatees })
}

function toChange(id: string, call: Call): Person {
  const person = call.data.people.get(id)
  if (!maySettleFor(person, call)) throw new Refusal(403)
  return person
}

/** People say themselves who books for them, or an administrator does. */
const maySettleFor = (person: Person, { data, me }: Call): boolean =>
  person.id === me.id || (isOfSameAccount(person, me) && administers(me, person.homeNetworkId, data))

function showPerson(id: string, call: Call) {
  const person = call.data.people.get(id)
  return { id, name: person.displayName, email: emailOf(person, call), avatar: pictureOf(person, call) }
}
