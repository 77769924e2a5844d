import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

/** Places are kept here (local), in an outside calendar (external), or here and there (hybrid). */
type Place = Pick<ReservableResource, 'id' | 'type' | 'provider' | 'isExternal'>

/** Why a place can't be booked together with the others. Nothing when it can. */
export function explainCombination(place: Place, chosen: readonly Place[], isSeries: boolean): string | undefined {
  const { isMultiResourcesMixProviderEnabled, isReservableNeighborhoodEnabled } = browseReservationUIService
  const others = chosen.filter(({ id }) => id !== place.id)
  if (isReservableNeighborhoodEnabled() && isInvalidZoneResource(place, others)) {
    return t(
      'EMPLOYEEAPP.RESERVATIONS.LABELS.NOT_MULTI_RESOURCE_SELECTABLE_REASON_ZONE',
      'Zone cannot be selected with other resources',
    )
  }
  if (isMultiResourcesMixProviderEnabled()) return explainMix([...others, place], isSeries)
  const [first] = others
  return first && providerKeyOf(first) !== providerKeyOf(place) ? notTogether() : undefined
}

/** Whoever books a zone gets one of the places in it, so it stays alone. */
const isInvalidZoneResource = (place: Place, others: readonly Place[]): boolean =>
  others.some(isZone) || (isZone(place) && others.length > 0)

const isZone = ({ type }: Place) => type === ReservationEnums.ResourceType.Zone

const providerKeyOf = ({ provider }: Place) => provider?.id ?? 'local'

/** Local places go with those of one external calendar, unless the booking repeats. All others stay among themselves. */
function explainMix(places: readonly Place[], isSeries: boolean): string | undefined {
  const { hasLocalResource, externalResourceProviderIds, hybridResourceProviderIds } = getResourcesInfo(places)
  const [externalCount, hybridCount] = [externalResourceProviderIds.size, hybridResourceProviderIds.size]
  const kindCount = [hasLocalResource, externalCount > 0, hybridCount > 0].filter(Boolean).length
  if (isSeries && kindCount > 1) {
    return t(
      'EMPLOYEEAPP.RESERVATIONS.LABELS.NOT_MULTI_RESOURCE_SELECTABLE_REASON_RECURRENT',
      'Can’t repeat together with the others',
    )
  }
  if (hasLocalResource && externalCount > 1) {
    return t(
      'EMPLOYEEAPP.RESERVATIONS.LABELS.NOT_MULTI_RESOURCE_SELECTABLE_REASON_MIX_EXTERNAL',
      'Only one outside calendar fits into a reservation',
    )
  }
  const isMixed = hybridCount > 0 && kindCount > 1
  return isMixed || externalCount > 1 || hybridCount > 1 ? notTogether() : undefined
}

function getResourcesInfo(places: readonly Place[]) {
  const providerIds = (isWanted: boolean) =>
    new Set(
      places.flatMap(({ provider, isExternal = false }) => (provider && isExternal === isWanted ? provider.id : [])),
    )
  return {
    hasLocalResource: places.some(({ provider }) => !provider),
    externalResourceProviderIds: providerIds(true),
    hybridResourceProviderIds: providerIds(false),
  }
}

const notTogether = () =>
  t(
    'EMPLOYEEAPP.RESERVATIONS.LABELS.NOT_MULTI_RESOURCE_SELECTABLE_REASON_MIX',
    'Can’t be booked together with the others',
  )
