import { observable, runInAction } from 'mobx'
import { reservationResourceHelper } from '~/data/reservations/places/reservation-resource-helper'
import type { Resource } from '~/data/reservations/places/resource'

export type CodeLinks = ReturnType<typeof createCodeLinks>

/** Where the codes of places lead. Each is asked for once. */
export function createCodeLinks() {
  const links = observable.map<string, string>()
  const has = ({ id }: Pick<Resource, 'id'>) => links.has(id)
  return {
    find: ({ id }: Pick<Resource, 'id'>): string => links.get(id) ?? '',
    hasAll: (places: readonly Resource[]): boolean => places.every(has),

    /** Rejects when one of them is missing: a label without its code is of no use to anybody. */
    async read(places: readonly Resource[]): Promise<void> {
      const missing = places.filter((place) => !has(place)).map(({ id }) => id)
      if (missing.length === 0) return
      const found = await reservationResourceHelper.getQRCodeLinksBatch(missing)
      runInAction(() => found.forEach(({ resourceId, linkUrl }) => linkUrl && links.set(resourceId, linkUrl)))
      if (!places.every(has)) throw new Error('Some places have no link.')
    },
  }
}
