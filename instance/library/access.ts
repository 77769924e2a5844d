import { hasRight } from '../core/rights'
import type { Call } from '../core/service'
import { Refusal } from '../core/refusal'
import { isMember, roleIn } from '../feeds/feeds'
import type { Folder } from './content'
import { pathTo } from './folder-tree'

type Asking = Pick<Call, 'me' | 'data'>

/** A place in a library; without a folder, its top. */
export interface LibraryPlace {
  libraryId: string
  folderId?: string | null
}

export const placeOf = ({ libraryId, id }: Folder): LibraryPlace => ({ libraryId, folderId: id })

/** What somebody may do in a whole library: "rw", "r", or nothing at all. */
export function permissionInLibrary(libraryId: string, call: Asking): string | undefined {
  const letters = ['rw', 'r'].find((one) => hasRight(call.me, `libraries.library.${libraryId}.${one}`))
  return letters === 'rw' ? letters : (permissionAsMember(libraryId, call) ?? letters)
}

/** In the library of a community. Those who run it, or help there, may do all. */
function permissionAsMember(libraryId: string, { me, data }: Asking): string | undefined {
  const { communityId, membersMay } = data.libraries.find(libraryId) ?? {}
  const community = data.feeds.find(communityId)
  if (!community || !isMember(community, me.id)) return undefined
  return membersMay === 'Read' && roleIn(community, me.id) === 'Member' ? 'r' : 'rw'
}

/** The same for a place in it. Whoever shares a folder shares all below. */
export function permissionOnPlace({ libraryId, folderId }: LibraryPlace, call: Asking): string | undefined {
  const letters = [
    permissionInLibrary(libraryId, call),
    ...pathTo(folderId, call.data).map((one) => grantOn(one, call)),
  ]
  return letters.find((one) => one === 'rw') ?? letters.find((one) => one === 'r')
}

/** What a folder itself gives to somebody, or to a group of theirs. */
export function grantOn({ grants = [] }: Folder, { me }: Pick<Call, 'me'>): string | undefined {
  const mine = grants.filter(({ targetId }) => [me.id, ...me.groupIds].includes(targetId))
  return mine.some(({ permission }) => permission.includes('w')) ? 'rw' : mine[0] && 'r'
}

/** For collections whose records lie in libraries. */
export const asInLibrary = {
  maySee: (place: LibraryPlace, call: Asking) => permissionOnPlace(place, call) !== undefined,
  mayChange: (place: LibraryPlace, call: Asking) => permissionOnPlace(place, call) === 'rw',
}

/** The same place or content, if this person may change it. In a library or folder that isn’t there, nobody would find it. */
export function itemToChange<Item extends LibraryPlace>(item: Item, call: Asking): Item {
  call.data.libraries.get(item.libraryId)
  if (item.folderId) call.data.folders.get(item.folderId)
  if (!asInLibrary.mayChange(item, call)) throw new Refusal(403)
  return item
}

/** Refuses a name as servers do that have more than one thing to say about a field. */
export function refuseLibraryName(name: unknown, isFolder = false): void {
  const fault =
    typeof name !== 'string' || !name.trim()
      ? 'a name is needed.'
      : isFolder && name.includes('/')
        ? 'the name of a folder can’t have a “/” in it.'
        : undefined
  if (fault) throw new Refusal(400, { errors: { name: [{ errorMessage: fault }] } })
}
