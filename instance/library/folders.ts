import type { ServerFolder, ServerFolderPermission } from '~/data/library/library'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { collection } from '../core/collection'
import type { Data } from '../core/data'
import { listOf, pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import type { Folder } from './content'
import { asInLibrary, permissionOn, removeAll, toChange } from './access'

export const folders = collection('folders', {
  ...asInLibrary,
  show: showFolder,
  filters: {
    parentFolderIds: ({ id, parentId }, ids, { query, data }) =>
      ids.some((parent) =>
        query.isincludesubfolders === 'true' ? foldersAbove(id, data).includes(parent) : parent === parentId,
      ),
  },
})

export const folderOperations: Operations = {
  'GET /folders': (call) => {
    refuseDamaged(call.query.parentfolderids, call)
    return folders.page(call)
  },
  'POST /folders': (call) => {
    const { name, libraryGuid, parentId } = call.body<ServerFolder>()
    const folder = { ...newRecord(), name, libraryId: libraryGuid, parentId: parentId || null }
    return showFolder(call.data.folders.add(toChange(folder, call)), call)
  },
  'PUT /folders/:id': (call) => change({ ...call.body<ServerFolder>(), id: call.params.id ?? '' }, call),
  'PUT /folders': (call) => call.body<ServerFolder[]>().map((folder) => change(folder, call)),
  'POST /folders/delete': (call) => removeAll(call.body<{ folderIds: string[] }>().folderIds, call.data.folders, call),
  'GET /folders/path': ({ data, query }) => {
    const ids = [query.folderid ?? '', ...foldersAbove(query.folderid, data)]
    return {
      path: ids
        .map((id) => `/${data.folders.get(id).name}`)
        .toReversed()
        .join(''),
    }
  },

  'GET /folders/shared': (call) =>
    folders.page(
      call,
      call.data.folders.all().filter(({ grants = [] }) => grants.length > 0),
    ),
  'GET /folders/:id/permissions': (call) =>
    pageOf(
      (call.data.folders.get(call.params.id).grants ?? []).map((grant) => showGrant(grant, call.data)),
      call,
    ),
  'PUT /folders/:id/permissions': (call) => {
    const grants = call.body<Grant[]>()
    const ids = grants.map(({ targetId }) => targetId)
    changeGrants(call, (present) => [...present.filter(({ targetId }) => !ids.includes(targetId)), ...grants])
  },
  'DELETE /folders/:id/permissions/:targetId': (call) =>
    changeGrants(call, (present) => present.filter(({ targetId }) => targetId !== call.params.targetId)),
  'POST /folders/:id/permissions/delete': (call) =>
    changeGrants(call, (present) => present.filter(({ targetId }) => !call.body<string[]>().includes(targetId))),
}

type Grant = NonNullable<Folder['grants']>[number]

/** From the nearest to the one at the top. */
export function foldersAbove(id: string | undefined, data: Data): string[] {
  const parentId = data.folders.find(id)?.parentId
  return parentId ? [parentId, ...foldersAbove(parentId, data)] : []
}

/** Of a list of folders, separated by commas. */
export function refuseDamaged(ids: string | undefined, { data }: Call): void {
  if (listOf(ids).some((id) => data.folders.find(id)?.isDamaged)) throw new Refusal(500)
}

function showFolder({ id, name, libraryId, parentId, createdAt, updatedAt, grants }: Folder, call: Call): ServerFolder {
  return {
    id,
    name,
    libraryGuid: libraryId,
    parentId,
    permission: permissionOn(libraryId, call),
    isShared: (grants ?? []).length > 0,
    createdAt,
    updatedAt,
  }
}

function change({ id, name, parentId }: Partial<ServerFolder> & { id: string }, call: Call): ServerFolder {
  toChange(call.data.folders.get(id), call)
  if (parentId && [parentId, ...foldersAbove(parentId, call.data)].includes(id)) {
    throw new Refusal(400, 'A folder can’t lie in itself.')
  }
  const place = parentId === RAZEnums.Guid.Empty ? null : parentId
  return showFolder(
    call.data.folders.change(id, { ...(name && { name }), ...(place !== undefined && { parentId: place }) }),
    call,
  )
}

function showGrant(grant: Grant, data: Data): ServerFolderPermission {
  const person = data.people.find(grant.targetId)
  const group = data.userGroups.find(grant.targetId)
  return {
    ...grant,
    ...(person && { user: { id: person.id, name: person.displayName } }),
    ...(group && { userGroup: { id: group.id, name: group.name } }),
  }
}

function changeGrants(call: Call, next: (present: Grant[]) => Grant[]): void {
  const { id, grants = [] } = toChange(call.data.folders.get(call.params.id), call)
  call.data.folders.change(id, { grants: next(grants) })
}
