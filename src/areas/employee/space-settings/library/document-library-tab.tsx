import { FolderPlus } from 'lucide-react'
import { useState } from 'react'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { PageSection } from '~/kit/layout/page-parts'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { radii } from '~/kit/styles/tokens'
import { useCommunityLibrary } from '~/parts/communities/library-queries'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import type { CommunityTabProps } from '../community/community-tabs'
import { LibraryProviderModal } from './library-provider-modal'
import { LibrarySettings } from './library-settings'
import * as styles from './library.css'

/** The files of a community: who may change them, and how many there are. */
export default function DocumentLibraryTab({ community, onClose }: CommunityTabProps) {
  const { id } = community
  const { data: library, isError, refetch } = useCommunityLibrary(id)
  if (library) return <LibrarySettings key={library.id} communityId={id} library={library} onClose={onClose} />
  if (library === null) return <NoLibrary communityId={id} />
  return isError ? (
    <LoadFailure
      text={t('LIBRARY.ERRORS.LIBRARY_NOT_LOADED', 'This library didn’t load. Its files are safe.')}
      onTryAgain={() => void refetch()}
    />
  ) : (
    <LibrarySettingsSkeleton />
  )
}

function NoLibrary({ communityId }: { communityId: string }) {
  const [isModalOpen, setIsModalOpen] = useState(false)
  return (
    <>
      <EmptyState
        imageSrc="images/smcta/no-content.svg"
        title={t('LIBRARY.LABELS.NO_LIBRARY_YET', 'No library yet')}
        text={t('LIBRARY.LABELS.NO_LIBRARY_TEXT', 'Keep pictures and documents of this community in one place.')}
        buttonText={t('LIBRARY.ACTIONS.CREATE_LIBRARY', 'Create a library')}
        buttonIcon={FolderPlus}
        onButtonClick={() => setIsModalOpen(true)}
      />
      <LibraryProviderModal communityId={communityId} isModalOpen={isModalOpen} onClose={() => setIsModalOpen(false)} />
    </>
  )
}

const LibrarySettingsSkeleton = () => (
  <PageSection>
    <div className={styles.columns} aria-busy>
      <div className={styles.settings}>
        {[0, 1].map((index) => (
          <div key={index} className={styles.loadingField}>
            <SkeletonText width={105} />
            <Skeleton height={48} borderRadius={radii.md} />
          </div>
        ))}
      </div>
      <Skeleton height={260} borderRadius={radii.xl} />
    </div>
  </PageSection>
)
