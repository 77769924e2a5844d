import { availabilityClient } from '~/data/reservations/availability-client'

interface Wanted {
  resourceIds: readonly string[]
  /** Instants. */
  from?: string
  to?: string
}

/**
 * Keeps places for whoever fills in the form. Requests go out one after the other, so that an old one can't free a place
 * that was chosen again, and only for what is wanted by then.
 */
export function createResourceLock(onRefused: () => void) {
  let lockResourceIds: readonly string[] = []
  let wanted: Wanted = { resourceIds: [] }
  let isBusy = false

  async function catchUp(): Promise<void> {
    if (isBusy) return
    isBusy = true
    for (let target: Wanted | undefined; target !== wanted;) {
      target = wanted
      const { resourceIds, from, to } = target
      const left = lockResourceIds.filter((id) => !resourceIds.includes(id))
      lockResourceIds = resourceIds
      if (left.length > 0) await unlock(left)
      if (from && to && resourceIds.length > 0 && !(await lock(resourceIds, from, to))) onRefused()
    }
    isBusy = false
  }

  return {
    /** In place of what was kept before. */
    lockResource(next: Wanted): void {
      wanted = next
      void catchUp()
    },
    release(): void {
      wanted = { resourceIds: [] }
      void catchUp()
    },
  }
}

const lock = (resourceIds: readonly string[], from: string, to: string): Promise<boolean> =>
  availabilityClient.lockResources([...resourceIds], from, to).then(
    () => true,
    (error: unknown) => {
      // The form works without it: whoever is first to save gets the place.
      console.warn('Error lock resources: ', error)
      return false
    },
  )

const unlock = (resourceIds: readonly string[]): Promise<unknown> =>
  availabilityClient
    .unlockResources([...resourceIds])
    .catch((error: unknown) => console.warn('Error unlock resources: ', error))
