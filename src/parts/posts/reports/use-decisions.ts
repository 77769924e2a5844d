import { useEffect, useEffectEvent } from 'react'
import { postUIService } from '~/data/posts/post-ui-service'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'

/** Hears of each decision about reported posts, wherever on the page somebody has made it. */
export function useDecisions(onDecision: () => void): void {
  const hear = useEffectEvent(onDecision)
  useEffect(
    () =>
      postUIService.subscribe(({ type, state }) => {
        if (type === ConsoleEventEnums.Posts.ReportUpdated && state === 'success') hear()
      }),
    [],
  )
}
