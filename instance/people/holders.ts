import type { Person } from '../core/person'
import { withSharedRights } from '../core/shared-rights'
import type { Call } from '../core/service'
import { insistOnAdministrator } from './roles'

/** The same request as somebody else would make it, or whoever has no more than a group gives. */
export function asHolder(type: 'user' | 'usergroup', id: string | undefined, call: Call): Call {
  const { data, me } = call
  if (type === 'user') return { ...call, me: withSharedRights(data.people.get(id), data) }
  const { isLibraryEnabled, rights = [], ...group } = data.userGroups.get(id)
  const library = isLibraryEnabled ? [`libraries.library.${group.id}.rw`] : []
  const member: Person = { ...me, id: group.id, groupIds: [group.id], rights: [...rights, ...library] }
  return { ...call, me: member }
}

/** Lists with "targetid" and "targettype" have what those may use, for administrators. */
export function asAskedHolder(call: Call): Call {
  const { targetid: id, targettype: type = '', ...query } = call.query
  if (!id) return call
  if (id !== call.me.id) insistOnAdministrator(call.me)
  return { ...asHolder(type.toLowerCase() === 'usergroup' ? 'usergroup' : 'user', id, call), query }
}
