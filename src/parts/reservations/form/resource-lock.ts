import { availabilityClient } from '~/data/reservations/availability/availability-client'
import { isTaken } from '~/data/reservations/bookings/taken'

interface Wanted {
  resourceIds: readonly string[]
  /** Instants. */
  from?: string
  to?: string
}

/** Also those of drawers that are closed by now: people open them again for the same place. */
let earlierRequests: Promise<void> = Promise.resolve()

/**
 * Keeps places for whoever fills in the form. Requests go out one after the other, so that an old one can't free a place
 * that was chosen again, and only for what is wanted by then. Calls `onTaken` when somebody else has one of them.
 */
export function createResourceLock(onTaken: () => void) {
  let lockResourceIds: readonly string[] = []
  let wanted: Wanted = { resourceIds: [] }
  let isBusy = false

  function begin(): void {
    if (isBusy) return
    isBusy = true
    earlierRequests = earlierRequests.then(catchUp)
  }
  async function catchUp(): Promise<void> {
    for (let target: Wanted | undefined; target !== wanted;) {
      target = wanted
      const { resourceIds, from, to } = target
      const left = lockResourceIds.filter((id) => !resourceIds.includes(id))
      lockResourceIds = resourceIds
      if (left.length > 0) await unlock(left)
      if (from && to && resourceIds.length > 0 && (await lock(resourceIds, from, to)) === 'taken') onTaken()
    }
    isBusy = false
  }

  return {
    /** In place of what was kept before. */
    lockResource(next: Wanted): void {
      wanted = next
      begin()
    },
    release(): void {
      wanted = { resourceIds: [] }
      begin()
    },
  }
}

const lock = (resourceIds: readonly string[], from: string, to: string): Promise<'kept' | 'taken' | 'failed'> =>
  availabilityClient.lockResources([...resourceIds], from, to).then(
    () => 'kept',
    (error: unknown) => {
      if (isTaken(error)) return 'taken'
      // The form works without it: whoever is first to save gets the place.
      console.warn('Error lock resources: ', error)
      return 'failed'
    },
  )

const unlock = (resourceIds: readonly string[]): Promise<unknown> =>
  availabilityClient
    .unlockResources([...resourceIds])
    .catch((error: unknown) => console.warn('Error unlock resources: ', error))
