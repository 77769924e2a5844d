import { accountOf, isOfSameAccount } from './accounts'
import type { Data } from './data'
import { groupIdsOf } from './membership'
import type { Person } from './person'

/** Somebody with all that they may do: by themselves, with their groups, and like everybody in the account. */
export function withSharedRights(person: Person, data: Data): Person {
  const groupIds = groupIdsOf(person, data)
  const groups = groupIds.flatMap((id) => data.userGroups.find(id) ?? [])
  const own = groups.filter((group) => isOfSameAccount(group, person))
  const libraries = own.filter(({ isLibraryEnabled }) => isLibraryEnabled).map(({ id }) => `libraries.library.${id}.rw`)
  const shared = [...own, { rights: libraries }, accountOf(person, data)]
  return { ...person, groupIds, rights: [...new Set([person, ...shared].flatMap(({ rights = [] }) => rights))] }
}
