import type { ServerNodeSetting } from '~/data/maps/floor-layer'
import type { Stored } from '../core/table'
import type { Spot } from '../maps/layer'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    places: Place
  }
}

/** A room or a desk that people can book, or what else they look for: a lift, a kitchen. */
export interface Place
  extends Stored, Pick<ServerNodeSetting, 'identifier' | 'facilities' | 'calendarResource' | 'verticalNavigationId'> {
  name: string
  /** Nobody books a "POI". */
  type: 'Room' | 'Space' | 'POI'
  /** Such as "Desk": see `FloorplanEditorEnums.POIs`. */
  subType: string
  /** The building that it is in. */
  locationId: string
  floorId?: string
  capacity: number
  /** Markup. */
  description: string
  /** Where it lies, once for each plan that shows it. */
  spots?: Spot[]
}

/** A place of this name in a building: a meeting room, unless it's said to be something else. */
export const place = (details: Pick<Place, 'name' | 'locationId'> & Partial<Place>): Place => ({
  id: idOf(`place ${details.name}`),
  type: 'Room',
  subType: 'MeetingRoom',
  capacity: 6,
  description: '',
  ...madeDaysAgo(900),
  ...details,
})

/** Who keeps the calendar that a place is linked to, if there is one. */
export const providerOf = (calendar: Place['calendarResource']): Pick<Place, 'provider' | 'providerCalendar'> =>
  calendar?.calendarProviderId
    ? {
        provider: { id: calendar.calendarProviderId, type: calendar.calendarProviderType },
        providerCalendar: { calendarId: calendar.email ?? '' },
      }
    : { provider: undefined, providerCalendar: undefined }

/** Whether a calendar elsewhere has brought it here. Others are only linked to one. */
export const isBrought = ({ provider, providerCalendar }: Pick<Place, 'provider' | 'providerCalendar'>): boolean =>
  Boolean(provider && !providerCalendar)

/** The id of the desk that somebody usually has. */
export const deskOf = (personId: string): string => idOf(`desk of ${personId}`)
