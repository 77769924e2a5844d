import { observable, runInAction } from 'mobx'
import { readPlaces } from '~/data/reservations/place-saving'
import type { Resource } from '~/data/reservations/resource'
import { bareId, isGuid } from '~/platform/guids'

export type KnownPlaces = ReturnType<typeof createKnownPlaces>

/** The places, locations and floors that a workbook names by their ids. */
export function createKnownPlaces() {
  const places = observable.map<string, Resource | null>([], { deep: false })
  return {
    /** Nothing as long as nobody has asked for it, and null for what isn't there. */
    find: (id: string | undefined): Resource | null | undefined => (id ? places.get(bareId(id)) : undefined),

    /** Never rejects: what can't be read now stays unknown. */
    async resolveResources(ids: readonly (string | undefined)[]): Promise<void> {
      const wanted = ids.flatMap((id) => (id && isGuid(id) && !places.has(bareId(id)) ? bareId(id) : []))
      if (wanted.length === 0) return
      const found = await readPlaces(wanted).catch(() => undefined)
      if (!found) return
      runInAction(() => {
        wanted.forEach((id) => places.set(id, null))
        found.forEach((place) => places.set(bareId(place.id), place))
      })
    },
  }
}
