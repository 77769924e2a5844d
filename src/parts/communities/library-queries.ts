import { useQuery } from '@tanstack/react-query'
import type { CommunityLibrary } from '~/data/feeds/community-library'
import { communityLibraryClient } from '~/data/feeds/community-library-client'
import { libraryService } from '~/data/library/library-service'
import { type ActionOptions, useAction } from '~/parts/posts/cache/actions'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'

/** The library of a community; null where there is none for the person. */
export const useCommunityLibrary = (communityId: string, { enabled = true } = {}) =>
  useQuery(
    {
      queryKey: keyOf(communityId),
      queryFn: ({ signal }) =>
        cancelledBy(signal, communityLibraryClient.getLibrary(communityId)).map((library) => library ?? null),
      enabled,
    },
    ovQueryClient,
  )

/** Whoever joins or leaves a community may see something else in it. */
export const rereadCommunityLibrary = (communityId: string): Promise<void> =>
  ovQueryClient.invalidateQueries({ queryKey: keyOf(communityId) })

/** How many files there are, and how large they are. */
export const useLibraryStats = (libraryId: string) =>
  useQuery(
    {
      queryKey: keyOfStats(libraryId),
      queryFn: ({ signal }) => cancelledBy(signal, libraryService.getLibraryStats(libraryId)),
      // Files come and go elsewhere.
      staleTime: 0,
    },
    ovQueryClient,
  )

export const useCreateCommunityLibrary = (given?: ActionOptions<{ communityId: string }, CommunityLibrary>) =>
  useAction(async ({ communityId }) => {
    const library = await communityLibraryClient.createLibrary(communityId)
    keep(communityId, library)
    return library
  }, given)

interface LibraryChange {
  communityId: string
  libraryId: string
  changes: Partial<Pick<CommunityLibrary, 'name' | 'permission'>>
}

/** Changes only what is said. */
export const usePatchCommunityLibrary = (given?: ActionOptions<LibraryChange, CommunityLibrary>) =>
  useAction(async ({ communityId, libraryId, changes }) => {
    const library = await communityLibraryClient.patchLibrary(communityId, libraryId, changes)
    keep(communityId, library)
    return library
  }, given)

/** It goes with all its files. */
export const useDeleteCommunityLibrary = (given?: ActionOptions<{ communityId: string; libraryId: string }>) =>
  useAction(async ({ communityId, libraryId }) => {
    await communityLibraryClient.deleteLibrary(communityId, libraryId)
    ovQueryClient.removeQueries({ queryKey: keyOfStats(libraryId) })
    keep(communityId, null)
  }, given)

const keyOf = (communityId: string) => ['communityLibrary', communityId]
const keyOfStats = (libraryId: string) => ['communityDocumentLibrary', libraryId]

function keep(communityId: string, library: CommunityLibrary | null): void {
  // An answer that is still on its way may be from before.
  void ovQueryClient.cancelQueries({ queryKey: keyOf(communityId) })
  ovQueryClient.setQueryData<CommunityLibrary | null>(keyOf(communityId), library)
}
