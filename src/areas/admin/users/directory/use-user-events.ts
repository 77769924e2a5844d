import { useEffect, useEffectEvent } from 'react'
import type { UserChange } from '~/data/users/user-events'
import { userUIService } from '~/data/users/user-ui-service'

/** Hears of people and groups that came, went or changed. */
export function useUserEvents(onEvent: (event: UserChange) => void): void {
  const report = useEffectEvent(onEvent)
  useEffect(() => userUIService.subscribe((event) => report(event)), [])
}
