import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import type { AttendeeProfiles, ServerAttendeeProfiles } from './attendee-profiles'
import { reservationMapper } from './reservation-mapper'

export const reservationApiService = {
  /** Who is at a building, in a room or at a desk between two instants, both written in UTC. */
  getAttendeesToResourceByDate: (
    resourceId: string,
    startAt: string,
    endAt: string,
    keyword?: string,
  ): Task<ListPage<AttendeeProfiles>> =>
    sendHttpRequest<ListPage<ServerAttendeeProfiles>>({
      url: withQuery(
        address`${configurationService.getReservationUrl()}/resources/${resourceId}/attendeeprofiles`,
        criteriaHelper.createQueryParamsURL({ startAt, endAt, ...(keyword ? { keyword } : {}) }),
      ),
    }).map(reservationMapper.mapAttendeesToResource),
}
