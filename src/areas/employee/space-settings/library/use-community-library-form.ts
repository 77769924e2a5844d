import type { CommunityLibrary, LibraryPermission } from '~/data/feeds/community-library'
import { communityLibraryClient } from '~/data/feeds/community-library-client'
import { usePatchCommunityLibrary } from '~/parts/communities/library-queries'
import { useSpaceDraft } from '../space-draft'

interface LibraryForm {
  name: string
  permission: LibraryPermission
}

/** What somebody changes of a library. Only that is sent. */
export function useCommunityLibraryForm(communityId: string, library: CommunityLibrary) {
  const { mutateAsync: patch } = usePatchCommunityLibrary()
  return useSpaceDraft<CommunityLibrary, LibraryForm, Partial<LibraryForm>>(
    library,
    { read },
    {
      readAgain: async () => (await communityLibraryClient.getLibrary(communityId)) ?? library,
      save: (changes) => patch({ communityId, libraryId: library.id, changes }),
    },
  )
}

/** What isn't said, or unknown here, lets members change files. */
const read = ({ name, permission }: CommunityLibrary): LibraryForm => ({
  name,
  permission: permission === 'Read' ? 'Read' : 'Write',
})
