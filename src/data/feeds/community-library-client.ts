import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { readPage } from '~/platform/requests/list-page'
import { deleteOnce, saveOnce, unlessDone } from '~/platform/requests/lost-answers'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { CommunityLibrary } from './community-library'

/** The library of a community. What lies in it, `libraryService` knows. */
export const communityLibraryClient = {
  /** Undefined where there is none, and for whoever doesn't belong to the community. */
  getLibrary: (communityId: string): Task<CommunityLibrary | undefined> =>
    readPage<CommunityLibrary>(addressOf(communityId), { limit: 1 }).map(({ items }) => items[0]),
  /** Answers the one that is there when somebody else has just made it. */
  createLibrary: (communityId: string): Task<CommunityLibrary> => createLibraryOnce(communityId),
  patchLibrary: (
    communityId: string,
    id: string,
    changes: Partial<Pick<CommunityLibrary, 'name' | 'permission'>>,
  ): Task<CommunityLibrary> =>
    sendOnce({ url: address`${base()}/communities/${communityId}/libraries/${id}`, method: 'PATCH', data: changes }),
  /** With all that lies in it. */
  deleteLibrary: (communityId: string, id: string): Task<true> =>
    deleteOnce(sendOnce({ url: address`${base()}/communities/${communityId}/libraries/${id}`, method: 'DELETE' }), () =>
      communityLibraryClient.getLibrary(communityId),
    ),
}

const base = configurationService.getCommunityUrl
const addressOf = (communityId: string) => address`${base()}/communities/${communityId}/libraries`

const createLibraryOnce = saveOnce(
  (communityId: string) =>
    unlessDone(sendOnce<CommunityLibrary>({ url: addressOf(communityId), method: 'POST' }), () =>
      communityLibraryClient.getLibrary(communityId),
    ),
  communityLibraryClient.getLibrary,
)
