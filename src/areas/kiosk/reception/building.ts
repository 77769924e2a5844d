import { observable } from 'mobx'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { getPlacePhoto } from '~/data/reservations/places/place-photo'
import { resourceRules } from '~/data/reservations/rules/resource-rules'
import { configurationClient } from '~/data/reservations/settings/configuration-client'
import { visitClient } from '~/data/visitors/visit-client'
import { tintOfPicture } from '~/kit/media/picture-tint'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { kioskHelper } from '~/platform/hosts/kiosk-helper'
import { change } from '~/platform/records'
import { criteriaHelper } from '~/platform/requests/criteria'
import { visitorKioskHelper } from './kiosk-session'

const { AllowVisitorDropIn, AllowVisitorReservations } = ReservationEnums.ConstraintRule

/** The building in which the tablet stands. Until it is known, it takes visitors. */
export const building = observable({
  isVisitorManagementEnabled: true,
  picture: undefined as string | undefined,
  /** The colour of its picture. */
  tint: undefined as string | undefined,
})

/** The building's id. Some tablets stand nowhere in particular. */
export function findTabletLocation(): string | undefined {
  const { properties = {} }: { properties?: Record<string, string | undefined> } =
    kioskHelper.getApi()?.getConfig() ?? {}
  return properties['network.guid'] || undefined
}

/** Reads anew what holds for visitors here, and answers whether it came. If not, what was known before stays. */
export async function readBuildingRules(): Promise<boolean> {
  try {
    const { resourceReservationConfiguration: kinds } = await configurationClient.getConfigurations()
    if (!kinds?.isVisitorReservationEnabled) {
      change(building, { isVisitorManagementEnabled: false })
      return true
    }
    const place = await findBuilding()
    const rules = place ? resourceRules.getResourceRestrictions(place, true, new Date()) : []
    const valueOf = (type: string) => rules.find((rule) => rule.type === type)?.value
    visitorKioskHelper.updateSession({ dropinsAllowed: valueOf(AllowVisitorDropIn)?.isAllowed !== false })
    change(building, { isVisitorManagementEnabled: valueOf(AllowVisitorReservations)?.enabled !== false })
    if (place) await showPicture(place)
    return true
  } catch {
    // The next try comes soon, and nobody is kept out meanwhile.
    const { dropinsAllowed = true } = visitorKioskHelper.getSession()
    visitorKioskHelper.updateSession({ dropinsAllowed })
    return false
  }
}

async function findBuilding(): Promise<ReservableResource | undefined> {
  const resourceIds = findTabletLocation()
  if (!resourceIds) return undefined
  const { items } = await visitClient.getReservableResources(
    criteriaHelper.withFilters(
      { maxResults: 1, sortBy: 'name' },
      { reservablestatus: 'available,unavailable,checkin', resourceIds, includesourceobject: true },
    ),
  )
  return items[0]
}

async function showPicture(place: ReservableResource): Promise<void> {
  const picture = getPlacePhoto(place, 'image-high') ?? place.thumbnail
  if (!picture || picture === building.picture) return
  change(building, { picture, tint: await tintOfPicture(picture) })
}
