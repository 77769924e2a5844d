import { translateMapsPoi } from '~/data/maps/place-kinds'
import { poiStyleHelper } from '~/data/maps/poi-style-helper'
import type { MapTheme } from '~/data/maps/map-theme'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ViewerItem } from './plan-drawing'

/** Places that look alike, since they stand alike. */
export interface LegendEntry {
  /** One of `ResourceStatus`. */
  status: string
  color: string | null
  count: number
  /** What kinds of places have this colour. Empty where all kinds share the status' colour. */
  kinds: string[]
}

const { Available, Unavailable, Checkin, PendingApproval, Inactive } = ReservationEnums.ResourceStatus
const order: readonly string[] = [Available, Unavailable, Checkin, PendingApproval, Inactive]

/** What the colours of the drawn places mean, and how many there are of each. */
export function generateLegend(items: readonly ViewerItem[], theme: MapTheme | undefined): LegendEntry[] {
  const entries = new Map<string, LegendEntry>()
  for (const { reservableStatus: status, poi, type, subType } of items) {
    if (!status) continue
    const color = poiStyleHelper.getReservableStatusColor(poi, status, theme)
    const entry = entries.get(`${status} ${color}`) ?? { status, color, count: 0, kinds: [] }
    const kind = translateMapsPoi(subType) ?? translateMapsPoi(type) ?? type
    entries.set(`${status} ${color}`, {
      ...entry,
      count: entry.count + 1,
      kinds: entry.kinds.includes(kind) ? entry.kinds : [...entry.kinds, kind],
    })
  }
  const list = [...entries.values()].toSorted((one, other) => order.indexOf(one.status) - order.indexOf(other.status))
  const isShared = ({ status }: LegendEntry) => list.filter((one) => one.status === status).length === 1
  return list.map((entry) => (isShared(entry) ? { ...entry, kinds: [] } : entry))
}
