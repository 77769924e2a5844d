import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { VisitorsEvent } from './visit'

const { Room, Space } = ReservationEnums.ResourceType

/** For questions that only some locations ask: where a visit is, or in which location its room lies. */
export function findVisitLocation({ resources: [place] }: Pick<VisitorsEvent, 'resources'>): string | undefined {
  const isInside = place?.type === Room || place?.type === Space
  return isInside ? place.locationId : place?.id
}
