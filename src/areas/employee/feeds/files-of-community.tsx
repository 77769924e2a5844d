/*
 * Decides what stands in the place of a community's files: the library, a failure, a placeholder
 * or an explanation. The query comes from the caller, and its data has three meanings: a library,
 * null for none to show, and undefined for no answer yet. The code that draws the library is
 * loaded only when there is one.
 */
import type { UseQueryResult } from '@tanstack/react-query'
import { Suspense } from 'react'
import type { CommunityLibrary } from '~/data/feeds/community-library'
import { Skeleton } from '~/kit/feedback/skeleton'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RecordFailure } from '~/parts/screens/record-failure'
import { t } from '~/platform/texts/texts'
import { writeFilesPath } from './community-page'

interface Props {
  library: UseQueryResult<CommunityLibrary | null>
  isMember: boolean
  folderId: string | undefined
  onPath(path: string): void
}

/** The files of a community, or why there are none to see. */
export function FilesOfCommunity({ library, isMember, folderId, onPath }: Props) {
  const { data, error, refetch } = library
  // Comes before the error, so a library that was read earlier stays when a refetch fails.
  if (data) {
    return (
      <ErrorBoundary Fallback={LoadFailure} subject={data}>
        <Suspense fallback={<LoadingFiles />}>
          <CommunityFiles library={data} folderId={folderId} onOpenFolder={(id) => onPath(writeFilesPath(id))} />
        </Suspense>
      </ErrorBoundary>
    )
  }
  if (error) return <RecordFailure failure={error} onTryAgain={() => void refetch()} />
  // Must be compared with undefined: null is an answer and leads to the texts below, where a plain
  // falsy check would show the placeholder for good.
  if (data === undefined) return <LoadingFiles />
  return isMember ? (
    <EmptyState
      imageSrc="images/smcta/no-content.svg"
      title={t('EMPLOYEEAPP.COMMUNITY.FILES.NONE', 'No files yet')}
      text={t('EMPLOYEEAPP.COMMUNITY.FILES.NONE_TEXT', 'Whoever runs this community can open a place for them.')}
    />
  ) : (
    <EmptyState
      imageSrc="images/smcta/no-content.svg"
      title={t('EMPLOYEEAPP.COMMUNITY.FILES.FOR_MEMBERS', 'The files are for members')}
      text={t('EMPLOYEEAPP.COMMUNITY.FILES.JOIN', 'Join the community, and you see them here.')}
    />
  )
}

const LoadingFiles = () => <Skeleton height={320} borderRadius={20} />

/**
 * Created once, outside the component; a new lazy component on each render would lose its state
 * each time.
 */
const CommunityFiles = lazyPart(() => import('~/parts/communities/community-files'))
