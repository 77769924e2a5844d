import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { happening, type ReadHappenings } from '../analytics/happening'
import { derive } from '../core/derive'
import { describePlace } from './place-fields'

/** Rooms and desks that were opened. */
export const happenings: ReadHappenings = derive(['places'], (data) =>
  data.places
    .ever()
    .filter(({ type }) => type !== 'POI')
    .map(({ id, createdAt, accountId, locationId }) =>
      happening({
        id: `${id} created`,
        name: AnalyticsEnum.ReservationEvent.ResourceCreate,
        timestamp: createdAt,
        accountId,
        locationId,
        fields: describePlace(id, data),
      }),
    ),
)
