import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ServerResource } from './resource'

/** Whether its administrators have closed it, or what it lies in. Searches call it taken. */
export const isPlaceClosed = ({ currentStatus }: Pick<ServerResource, 'currentStatus'>): boolean =>
  currentStatus === ReservationEnums.ResourceStatus.Inactive
