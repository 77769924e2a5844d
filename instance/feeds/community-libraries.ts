/*
 * Lists, creates, changes and deletes the library of a community. The link is stored on both
 * sides, as communityId on the library and as libraryIds on the feed, so creating and deleting
 * write both. Changes go through spaceToChange, which settles whether the caller may change the
 * community.
 */
import type { CommunityLibrary } from '~/data/feeds/community-library'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import { permissionInLibrary, refuseLibraryName } from '../library/access'
import type { Library } from '../library/content'
import { findSpace, spaceToChange } from './space-changes'

/** The one library of a community. Only its members hear of it. */
export const communityLibraryOperations: Operations = {
  'GET /communities/:id/libraries': (call) => {
    const { id } = findSpace('Community', call)
    // Finding the community isn't enough: the library shows only to those who have some permission
    // in it.
    const found = librariesOf(id, call).filter((library) => permissionInLibrary(library.id, call))
    return pageOf(found.map(show), call)
  },
  'POST /communities/:id/libraries': (call) => {
    const { id: communityId, name, accountId } = spaceToChange('Community', call)
    // Checked before anything is stored, as the feed is given a list with just this one id.
    if (librariesOf(communityId, call).length > 0) throw new Refusal(409, 'This community has a library.')
    // It starts with the name and account of the community, and members may write in it.
    const library = call.data.libraries.add({ ...newRecord(), name, accountId, communityId, membersMay: 'Write' })
    call.data.feeds.change(communityId, { libraryIds: [library.id] })
    return show(library)
  },
  'PATCH /communities/:id/libraries/:libraryId': (call) => {
    const { id } = find(call)
    // Both are optional, and one that isn't sent keeps its stored value.
    const { name, permission } = call.body<Partial<CommunityLibrary>>()
    if (name !== undefined) refuseLibraryName(name)
    return show(
      call.data.libraries.change(id, { ...(name && { name }), ...(permission && { membersMay: permission }) }),
    )
  },
  'DELETE /communities/:id/libraries/:libraryId': (call) => {
    const { id, communityId = '' } = find(call)
    const { contents, folders, libraries, feeds } = call.data
    // Contents and folders go along with the library, or they would point to one that is gone.
    for (const content of contents.all()) if (content.libraryId === id) contents.remove(content.id)
    for (const folder of folders.all()) if (folder.libraryId === id) folders.remove(folder.id)
    libraries.remove(id)
    feeds.change(communityId, { libraryIds: [] })
  },
}

const librariesOf = (id: string, { data }: Call) => data.libraries.all().filter(({ communityId }) => communityId === id)

function find(call: Call): Library {
  const { id } = spaceToChange('Community', call)
  // Only libraries of the community in the path are searched. The right to change one community
  // thus doesn't open the library of another, which answers 404.
  const library = librariesOf(id, call).find((one) => one.id === call.params.libraryId)
  if (!library) throw new Refusal(404)
  return library
}

const show = ({ id, name, membersMay, createdAt }: Library): CommunityLibrary => ({
  id,
  type: 'Orvanti',
  name,
  permission: membersMay,
  createdAt,
})
