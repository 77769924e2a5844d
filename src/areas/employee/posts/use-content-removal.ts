import { useEffect, useEffectEvent } from 'react'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { LibraryEvent } from '~/data/library/library-events'
import { postClient } from '~/data/posts/post-client'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { isRecord } from '~/platform/records'
import { goBack } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Goes back once somebody has deleted the content on show. It takes the server a while to take it off all channels. */
export function useContentRemoval(contentId: string | undefined, postId?: string): void {
  const leave = useEffectEvent(async (isLeft: () => boolean) => {
    if (postId) {
      const text = t(
        'EMPLOYEEAPP.POSTS.LABELS.CONTENT_REMOVAL',
        'Removing content from all channels. Please give us a few moments to finish up.',
      )
      notificationHelper.showWarning(text, patience)
      await waitUntilGone(postId, isLeft)
    }
    if (!isLeft()) goBack()
  })
  useEffect(() => {
    if (!contentId) return undefined
    let isLeft = false
    const stop = clmLibraryService.subscribe((event) => {
      if (isDeletionOf(event, contentId)) void leave(() => isLeft)
    })
    return () => {
      isLeft = true
      stop()
    }
  }, [contentId])
}

/** Seconds. */
const patience = 10
/** Milliseconds. */
const pause = 2000

async function waitUntilGone(postId: string, isLeft: () => boolean): Promise<void> {
  for (let round = 0; round < 10 && !isLeft(); round++) {
    await new Promise((resolve) => setTimeout(resolve, pause))
    const isThere = await postClient.getPost(postId).then(
      () => true,
      () => false,
    )
    if (!isThere) return
  }
}

function isDeletionOf({ type, state, item, items = [] }: LibraryEvent, contentId: string): boolean {
  if (type !== ConsoleEventEnums.Library.ContentDelete || state !== 'success') return false
  return [item, ...items].some((one) => isRecord(one) && one.id === contentId)
}
