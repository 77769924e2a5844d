/*
 * Answers requests for folders: lists, single ones, paths, changes, removals and the grants that
 * share them. Lists and single folders go through listFolders and find, which hold back what the
 * caller may not see; changes ask itemToChange or the permission in the library before they touch
 * a table. The tree exists only as the parentId of the folders, so whatever concerns depth is
 * worked out by pathTo and withFoldersBelow. A loop of parents would keep pathTo from ending. The
 * top of a library is null here, and readFolderId turns what clients send into that.
 */
import type { ServerFolder, ServerFolderPermission } from '~/data/library/library'
import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import { choose, listOf, pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import {
  asInLibrary,
  grantOn,
  permissionInLibrary,
  permissionOnPlace,
  placeOf,
  refuseLibraryName,
  itemToChange,
} from './access'
import { asAskedHolder } from '../people/holders'
import type { Folder } from './content'
import { pathTo, readFolderId, withFoldersBelow } from './folder-tree'

export const folderOperations: Operations = {
  'GET /folders': (call) => listFolders(call),
  'GET /:libraryId/folders': (call) =>
    listFolders(
      call,
      call.data.folders.all().filter(({ libraryId }) => libraryId === call.params.libraryId),
    ),
  'GET /folders/:id': (call) => showFolder(find(call), call),
  'POST /folders': (call) => {
    // The new folder isn't in the table yet, so the place where it will lie is checked instead.
    // That has to happen before the add, or a refused folder would stay behind.
    const { name, libraryGuid, parentId } = call.body<ServerFolder>()
    refuseLibraryName(name, true)
    const folder = { ...newRecord(), name, libraryId: libraryGuid, parentId: readFolderId(parentId) }
    itemToChange({ libraryId: folder.libraryId, folderId: folder.parentId }, call)
    return showFolder(call.data.folders.add(folder), call)
  },
  'PUT /folders/:id': (call) => change({ ...call.body<ServerFolder>(), id: call.params.id ?? '' }, call),
  'PUT /folders': (call) => call.body<ServerFolder[]>().map((folder) => change(folder, call)),
  'DELETE /folders/:id': (call) => removeFolders([call.params.id ?? ''], call),
  'POST /folders/delete': (call) => removeFolders(call.body<{ folderIds: string[] }>().folderIds, call),
  'GET /folders/path': ({ data, query }) => {
    const folderId = readFolderId(query.folderid)
    // pathTo answers from the inside out, so the names are turned round: "/Logos" and "/Brand"
    // become "/Brand/Logos". The top has no names and gives "/".
    const names = pathTo(folderId && data.folders.get(folderId).id, data).map(({ name }) => `/${name}`)
    return { path: names.toReversed().join('') || '/' }
  },

  'GET /folders/shared': (asked) => {
    const call = asAskedHolder(asked)
    const shared = sharedFolders(call)
    // Asking for the inside of certain folders needs the deep list too, since what lies in a
    // shared folder isn't itself among the shared ones.
    const isDeep = call.query.isincludesubfolders === 'true' || call.query.parentfolderids !== undefined
    const below = isDeep
      ? withFoldersBelow(
          shared.map(({ id }) => id),
          call.data,
        )
      : undefined
    // The shared folders go out whole, because listFolders would otherwise drop those that have a
    // parent. The deep list is left to its usual choice by parent.
    return listFolders(call, below ? call.data.folders.all().filter(({ id }) => below.has(id)) : shared, !isDeep)
  },
  'GET /folders/:id/permissions': (call) =>
    pageOf(
      (find(call).grants ?? []).map((grant) => showGrant(grant, call.data)),
      call,
    ),
  'PUT /folders/:id/permissions': (call) => {
    // Only these three members are kept, whatever else the client sends along, such as the names
    // that showGrant adds.
    const grants = call
      .body<Grant[]>()
      .map(({ targetId, targetType, permission }) => ({ targetId, targetType, permission }))
    const ids = grants.map(({ targetId }) => targetId)
    // What is sent replaces grants for the same target and leaves the others: with A and B
    // present, a new one for B gives A as it was and then the new B.
    changeGrants(call, (present) => [...present.filter(({ targetId }) => !ids.includes(targetId)), ...grants])
  },
  'DELETE /folders/:id/permissions/:targetId': (call) =>
    changeGrants(call, (present) => present.filter(({ targetId }) => targetId !== call.params.targetId)),
  'POST /folders/:id/permissions/delete': (call) =>
    changeGrants(call, (present) => present.filter(({ targetId }) => !call.body<string[]>().includes(targetId))),
}

type Grant = NonNullable<Folder['grants']>[number]

/**
 * The limit of a page in the order of last change, and its size if the client names none.
 */
const largestPage = 999

/**
 * The folders at the top, or right in those that are asked for; with `isIncludeSubfolders`, all below too. In the order of
 * their last change the list goes on behind the last one received, in any other order by position.
 */
function listFolders(call: Call, given = call.data.folders.all(), isWhole = false) {
  // The three members taken out here are dealt with in this function; choose and pageOf get only
  // the rest of the query.
  const { parentfolderids: parents, isincludesubfolders, lastupdated, ...query } = call.query
  const parentIds = listOf(parents)
  refuseDamaged(parents, call)
  const isDeep = isincludesubfolders === 'true'
  const below = isDeep && parentIds.length > 0 ? withFoldersBelow(parentIds, call.data) : undefined
  const isWanted = ({ id, parentId }: Folder) => {
    if (isWhole) return true
    // withFoldersBelow counts the folders it starts from as inside, so they are taken out again.
    if (below) return below.has(id) && !parentIds.includes(id)
    // Without parents, a deep list takes in every folder given and a flat one those at the top.
    // With parents, "0" becomes null and so matches folders at the top.
    return isDeep || (parentIds.length > 0 ? parentIds.map(readFolderId).includes(parentId) : !parentId)
  }
  const shown = given
    .filter(
      (folder) => isWanted(folder) && isOfSameAccount(folder, call.me) && asInLibrary.maySee(placeOf(folder), call),
    )
    .map((folder) => showFolder(folder, call))
  const asked = { ...call, query }
  if (query.sort?.toLowerCase() !== 'updatedat') return pageOf(shown, asked)

  // Strictly later than the last moment received, so that nothing comes twice. The times are
  // compared as text, which works only while they are all written in the same form.
  const later = choose(shown, asked).filter(({ updatedAt = '' }) => !lastupdated || updatedAt > lastupdated)
  // A limit of 5000 becomes 999. A limit of 0 asks just for the number.
  let end = Math.min(Number(query.limit ?? largestPage), largestPage)
  if (end === 0) return { size: later.length }
  // Those of the same moment stay together, or else the next page would miss some.
  while (end < later.length && later[end]?.updatedAt === later[end - 1]?.updatedAt) end++
  // With a limit of 2 and changes at the moments 1, 2, 2 and 3, the page has grown to three
  // folders here, and one more is left. `size` counts what came after `lastupdated`, not the whole
  // list.
  const hasMoreResults = end < later.length
  return { items: later.slice(0, end), size: later.length, isCursorPagedResult: true, hasMoreResults }
}

/** Those that reach a person only since somebody shares them. Their libraries stay closed. */
export const sharedFolders = (call: Call): Folder[] =>
  call.data.folders
    .all()
    .filter(
      (folder) =>
        grantOn(folder, call) &&
        !permissionInLibrary(folder.libraryId, call) &&
        !pathTo(folder.parentId, call.data).some((above) => grantOn(above, call)),
    )

/** Of a list of folders, separated by commas. */
export function refuseDamaged(ids: string | undefined, { data }: Call): void {
  // An id that belongs to no folder passes, as "0" for the top must.
  if (listOf(ids).some((id) => data.folders.find(id)?.isDamaged)) throw new Refusal(500)
}

/**
 * Answers 404 rather than 403 for a folder that the caller may not see, so the answer doesn't tell
 * that it exists.
 */
function find(call: Call): Folder {
  const folder = call.data.folders.get(call.params.id)
  if (!isOfSameAccount(folder, call.me) || !asInLibrary.maySee(placeOf(folder), call)) throw new Refusal(404)
  return folder
}

/**
 * The answer depends on who asks: `permission` and `isSharedWithMe` are worked out for the caller
 * and stand in no table.
 */
function showFolder(folder: Folder, call: Call): ServerFolder {
  const { id, name, libraryId, parentId, createdAt, updatedAt, grants = [] } = folder
  return {
    id,
    name,
    libraryGuid: libraryId,
    parentId,
    permission: permissionOnPlace(placeOf(folder), call),
    isShared: grants.length > 0,
    isSharedWithMe: !permissionInLibrary(libraryId, call),
    createdAt,
    updatedAt,
  }
}

/** They come whole: a folder without a name has none, and one without a folder around it lies at the top. */
function change({ id, name, parentId }: Partial<ServerFolder> & { id: string }, call: Call): ServerFolder {
  const { data } = call
  const folder = data.folders.get(id)
  itemToChange(placeOf(folder), call)
  refuseLibraryName(name, true)
  const place = readFolderId(parentId)
  // A move needs the right to change things at the new place as well as at the old one.
  if (place !== folder.parentId) itemToChange({ libraryId: folder.libraryId, folderId: place }, call)
  // The path begins with the new place itself, so this refuses both the folder and whatever lies
  // below it. Otherwise the parents would form a loop.
  if (pathTo(place, data).some((above) => above.id === id)) throw new Refusal(400, 'A folder can’t lie in itself.')
  return showFolder(data.folders.change(id, { name, parentId: place }), call)
}

/** With all that is in them; all or none. */
function removeFolders(ids: string[], call: Call): void {
  const { folders, contents } = call.data
  // Every folder named is checked before the first one goes; a refusal halfway through would leave
  // the rest standing.
  ids.forEach((id) => itemToChange(placeOf(folders.get(id)), call))
  // Has to be known before anything is removed, since folders further down are found only through
  // the parents above them.
  const gone = withFoldersBelow(ids, call.data)
  contents
    .all()
    .filter(({ folderId }) => folderId && gone.has(folderId))
    .forEach(({ id }) => contents.remove(id))
  gone.forEach((id) => folders.remove(id))
}

/**
 * A target may be a person or a group, so its id is looked up among both. If neither has it, the
 * grant goes out without a name.
 */
function showGrant(grant: Grant, data: Data): ServerFolderPermission {
  const person = data.people.find(grant.targetId)
  const group = data.userGroups.find(grant.targetId)
  return {
    ...grant,
    ...(person && { user: { id: person.id, name: person.displayName } }),
    ...(group && { userGroup: { id: group.id, name: group.name } }),
  }
}

/** Only for those who have the library: whom a folder is shared with can't share it on. */
function changeGrants(call: Call, next: (present: Grant[]) => Grant[]): void {
  // `next` gets the present grants, or an empty list, and answers the complete new list, which
  // takes their place.
  const { id, libraryId, grants = [] } = call.data.folders.get(call.params.id)
  if (permissionInLibrary(libraryId, call) !== 'rw') throw new Refusal(403)
  call.data.folders.change(id, { grants: next(grants) })
}
