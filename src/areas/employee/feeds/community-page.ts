import { useEffect, useRef, useState } from 'react'
import type { CommunityWidget } from '~/data/feeds/community'
import type { Feed } from '~/data/feeds/feed'
import { useCommunityWidgets } from '~/parts/communities/community-queries'
import { rereadCommunityLibrary, useCommunityLibrary } from '~/parts/communities/library-queries'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { isRefusal } from '~/platform/requests/request-service'
import { mostWidgets } from './ask-for-page'

/** How the address of a community names its files, and a folder of them: "files/<id>". */
const filesPath = 'files'
/** And what members have reported. */
export const reportedPath = 'reported'

/** What the page of a community has besides its posts. Other feeds have none of it. */
export function useCommunityPage(communityId: string, isCommunity: boolean, feed: Feed | undefined) {
  const hasLibraries = isCommunity && featureService.isFeatureSupported(PlatformEnums.Features.DocumentLibrary)
  // Whoever may not see the community needn't ask for its files.
  const library = useCommunityLibrary(communityId, { enabled: hasLibraries && feed !== undefined })
  useMembership(communityId, feed?.membershipStatus)
  return { library, ...useWidgetsInTime(communityId, isCommunity) }
}

export const writeFilesPath = (folderId?: string): string => (folderId ? `${filesPath}/${folderId}` : filesPath)

/** Undefined while people see the posts. */
export function readFilesPath(path: string | null | undefined): { folderId?: string } | undefined {
  const [first, folderId] = path?.split('/') ?? []
  return first === filesPath ? { ...(folderId && { folderId }) } : undefined
}

/**
 * What comes late never pushes the posts down: it isn't waited for too long, and then only what stands beside them is
 * shown.
 */
function useWidgetsInTime(communityId: string, enabled: boolean) {
  const page = { communityId, start: 0, limit: mostWidgets }
  const { data, isPending, error, refetch } = useCommunityWidgets(page, { enabled })
  const [isLate, setIsLate] = useState(false)
  const isWaiting = enabled && isPending && !isLate
  useEffect(() => {
    if (!isWaiting) return undefined
    const timer = setTimeout(() => setIsLate(true), longestWait)
    return () => clearTimeout(timer)
  }, [isWaiting])
  const inColumn = (columnIndex: number): CommunityWidget[] =>
    (data?.items ?? []).filter((widget) => widget.columnIndex === columnIndex && !widget.isDisabled)
  return {
    isWaiting,
    isLate,
    aboveWidgets: isLate ? [] : inColumn(1),
    sideWidgets: inColumn(2),
    /** Reads them again. Missing unless they didn't load. */
    retryWidgets: !data && error && !isRefusal(error) ? () => void refetch() : undefined,
  }
}

/** In milliseconds. */
const longestWait = 1500

/** Its files are for members. */
function useMembership(communityId: string, status: string | undefined): void {
  const before = useRef(status)
  useEffect(() => {
    if (before.current && status !== before.current) void rereadCommunityLibrary(communityId)
    before.current = status
  }, [communityId, status])
}
