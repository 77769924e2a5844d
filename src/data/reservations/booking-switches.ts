import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { isReservationApprovalSupported } from '~/platform/session/platform-version'
import { reservationSettings } from './reservation-settings'

const { ReservationReservableNeighborHoods, ReservationSurfaceSensorInformation } = PlatformEnums.Features

/** What people can do with bookings in this organisation, besides booking. */
export const bookingSwitches = {
  /** Whether somebody may have to approve a booking. Without it, such rules hold for nobody. */
  isApprovalEnabled: isReservationApprovalSupported,
  /** Whether organizers see what others have answered, and people change their own answers. */
  isReservationEditableCheckpointsEnabled: (): boolean =>
    reservationSettings.getReservationConfiguration()?.isReservationEditableCheckpointsEnabled !== false,
  /** Whether zones can be booked. */
  isReservableNeighborhoodEnabled: (): boolean => featureService.isFeatureOn(ReservationReservableNeighborHoods),
  /** Whether people see how warm, light and loud places are. */
  isSurfaceSensorInformationEnabled: (): boolean => featureService.isFeatureOn(ReservationSurfaceSensorInformation),
}
