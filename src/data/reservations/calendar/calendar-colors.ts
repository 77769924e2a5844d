import { observable, runInAction } from 'mobx'
import { mapThemes } from '~/data/maps/map-themes'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

interface StatusColor {
  'background-color': string
}

/** The organisation's plans have two of them, so that a place has one colour everywhere. */
const statusBackgroundColor = observable(
  {
    active: color('#0C7E78'),
    checkin: color('#B25300'),
    pending: color('#8493AE'),
    canceled: color('#C94040'),
    completed: color('#C4CEDE'),
  },
  {},
  { deep: false },
)

/** By the names of `EventStatus`, and the other spelling of one. */
const statusNames: Readonly<Record<string, keyof typeof statusBackgroundColor>> = {
  [ReservationEnums.EventStatus.Checkin]: 'checkin',
  [ReservationEnums.EventStatus.Pending]: 'pending',
  [ReservationEnums.EventStatus.NotConfirmed]: 'pending',
  [ReservationEnums.EventStatus.Cancelled]: 'canceled',
  Canceled: 'canceled',
  [ReservationEnums.EventStatus.Conflict]: 'canceled',
  [ReservationEnums.EventStatus.Completed]: 'completed',
}

export const getEventStatusBackgroundColor = (status = ''): StatusColor =>
  statusBackgroundColor[statusNames[status] ?? 'active']

/** Never rejects: what the organisation has no colour for keeps its own. */
export async function readStatusColors(): Promise<void> {
  const { available, checkin } = (await mapThemes.getTheme()).status
  runInAction(() => {
    if (available.color) statusBackgroundColor.active = color(available.color)
    if (checkin.color) statusBackgroundColor.checkin = color(checkin.color)
  })
}

function color(value: string): StatusColor {
  return { 'background-color': value }
}
