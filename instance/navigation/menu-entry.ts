import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import type { Person } from '../core/person'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    menuEntries: MenuEntry
  }
}

/** What the organisation has added to the console's menu, for people with rights. */
export interface MenuEntry extends Stored {
  name: string
  /** "ext-legacy" is shown in a frame, "instance" beside the client. */
  type: 'ext-legacy' | 'instance'
  url: string
  category?: string
  path?: string
  target?: '_blank'
  isForAdministrators?: boolean
}

/** Those of somebody, as their access token carries them. */
export function menuEntriesFor(person: Person, data: Data): object[] {
  const isAdministrator = person.rights.some((right) => right === '#' || right.startsWith('networks.'))
  return data.menuEntries
    .all()
    .filter((entry) => isOfSameAccount(entry, person) && person.rights.length > 0)
    .filter(({ isForAdministrators }) => isAdministrator || !isForAdministrators)
    .map(({ id, name, type, url, category, path, target }) => ({
      Id: id,
      Name: name,
      Type: type,
      ExtensionURL: url,
      ...(category && { Category: category }),
      ...(path && { Path: path }),
      ...(target && { Target: target }),
    }))
}
