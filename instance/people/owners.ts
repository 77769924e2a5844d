import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import { withSharedRights } from '../core/shared-rights'
import type { Service } from '../core/service'
import type { Stored, Table } from '../core/table'

/** Whether somebody owns their account, by themselves or with a group. */
export const isOwner = (person: Person, data: Data): boolean => withSharedRights(person, data).rights.includes('#')

/**
 * For services that can take an owner away: with people, their groups, or the rules that choose members. An account keeps
 * one who can sign in, or everything stays as it was.
 */
export function keepingAnOwner(service: Service): Service {
  const answers = service.map(([route, answer]): Service[number] => [
    route,
    route.startsWith('GET ')
      ? answer
      : (call, login) => {
          const me = call.data.people.find(login?.personId)
          return me ? withOwnerKept(me, call.data, () => answer(call, login)) : answer(call, login)
        },
  ])
  return Object.assign(answers, { needsNoLogin: service.needsNoLogin })
}

/** The same for one change of several. */
export function withOwnerKept<Answer>(me: Pick<Person, 'accountId'>, data: Data, change: () => Answer): Answer {
  const hadOwner = hasOwner(me, data)
  const putBack = [remember(data.people), remember(data.userGroups), remember(data.userAttributes)]
  const answer = change()
  if (!hadOwner || hasOwner(me, data)) return answer
  putBack.forEach((undo) => undo())
  throw new Refusal(409, 'An account needs an owner. Make somebody else one first.')
}

const hasOwner = (me: Pick<Person, 'accountId'>, data: Data): boolean =>
  data.people.all().some((person) => person.status === 'active' && isOfSameAccount(person, me) && isOwner(person, data))

/** Records are replaced, never changed in place. */
function remember<Item extends Stored>(table: Table<Item>): () => void {
  const before = table.all()
  return () => {
    const ids = new Set(before.map(({ id }) => id))
    for (const { id } of table.all()) if (!ids.has(id)) table.remove(id)
    for (const item of before) if (table.find(item.id) !== item) table.add(item)
  }
}
