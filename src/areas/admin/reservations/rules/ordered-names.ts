/*
 * Looks up the services and menus that rules of type 'Service' refer to by id. The hook collects
 * the ids on each render and hands the loading to `useLoaded`, so the maps are empty until a first
 * result is there. A string of the ids decides when to load again. The loader asks for services
 * and menus side by side, in parts, and turns the items into maps by id.
 */
import { useEffect, useRef } from 'react'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ancillaryApiService } from '~/data/workplace-services/ancillary-api-service'
import type { ServiceMenu, WorkplaceService } from '~/data/workplace-services/workplace-service'
import { useLoaded } from '~/kit/layout/use-loaded'

/** What the services and menus of rules are called now. Rules keep only their ids. */
export interface OrderedNames {
  services: ReadonlyMap<string, WorkplaceService>
  menus: ReadonlyMap<string, ServiceMenu>
}

/** Without those that aren't known yet. */
export function useOrderedNames(rules: readonly ReservationRule[]): OrderedNames {
  const values = rules.filter(({ type }) => type === 'Service').map(({ value = {} }) => value)
  const serviceIds = values.map(({ serviceId }) => serviceId)
  const menuIds = values.map(({ menuId }) => menuId)
  const { result = noNames, reload } = useLoaded(() => findOrderedNames(serviceIds, menuIds))

  // The id arrays are new on each render, so only their text can be compared.
  const wanted = [...serviceIds, ...menuIds].join()
  // Starts with the ids of the first render, so the effect leaves the first load to `useLoaded`.
  const asked = useRef(wanted)
  // Runs after every render, as it has no dependency list. The ids are noted before `reload`, or
  // the renders that follow would ask again and again.
  useEffect(() => {
    if (asked.current === wanted) return
    asked.current = wanted
    reload()
  })
  return result
}

const noNames: OrderedNames = { services: new Map(), menus: new Map() }

async function findOrderedNames(
  serviceIds: readonly (string | undefined)[],
  menuIds: readonly (string | undefined)[],
): Promise<OrderedNames> {
  const [services, menus] = await Promise.all([
    findByIds(serviceIds, ancillaryApiService.getServices),
    findByIds(menuIds, ancillaryApiService.getMenus),
  ])
  return { services, menus }
}

/** A name that can't be found out now is simply missing. */
async function findByIds<Item extends { id: string }>(
  ids: readonly (string | undefined)[],
  find: (criteria: { ids: string; limit: number }) => PromiseLike<{ items: Item[] }>,
): Promise<Map<string, Item>> {
  // Missing, empty and repeated ids are dropped: 'a', undefined, 'a' and '' leave one id.
  const wanted = [...new Set(ids.filter((id) => id !== undefined && id !== ''))]
  // 120 ids become parts of 50, 50 and 20. No ids give no parts, and so no request.
  const parts = Array.from({ length: Math.ceil(wanted.length / idsAtATime) }, (_, index) =>
    wanted.slice(index * idsAtATime, (index + 1) * idsAtATime),
  )
  // With `Promise.all`, one failed part would take the names of the others with it. The limit
  // leaves room for one item per id.
  const pages = await Promise.allSettled(parts.map((part) => find({ ids: part.join(), limit: part.length })))
  const items = pages.flatMap((page) => (page.status === 'fulfilled' ? page.value.items : []))
  return new Map(items.map((item) => [item.id, item]))
}

const idsAtATime = 50
