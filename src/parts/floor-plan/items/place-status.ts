import { Clock, Hourglass, Lock, UserRound } from 'lucide-react'
import { colord } from 'colord'
import type { FloorPlanItemStyle } from '~/kit/floor-plan/floor-plan-item'
import type { IconShape } from '~/kit/icons/icon'
import { colors } from '~/kit/styles/tokens'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

const { Available, Checkin, Inactive, PendingApproval } = ReservationEnums.ResourceStatus

/**
 * How a place looks by how it stands. Colours alone wouldn't do, since not everybody tells them apart: what is free stands
 * out with an outline, and everything else lies flat and has a sign, unless there are faces in its place.
 */
export function styleStatus(status: string, color: string | null): FloorPlanItemStyle {
  const shade = color ?? colors.neutral600
  if (isStatus(status, Available))
    return { fill: colors.neutral0, stroke: shade, strokeWidth: 2, dash: null, color: shade }
  const fill = colord(color ?? '#8493ae')
    .alpha(isStatus(status, Inactive) ? 0.16 : 0.1)
    .toRgbString()
  const isBooked = isStatus(status, Checkin) || isStatus(status, PendingApproval)
  return {
    fill,
    stroke: isBooked ? shade : fill,
    strokeWidth: isBooked ? 1.5 : 1,
    dash: isBooked ? [4, 4] : null,
    color: isStatus(status, Inactive) ? colors.neutral700 : shade,
    icon: findStatusIcon(status),
  }
}

/** For plans and their legends. What is free has none. */
export function findStatusIcon(status: string): IconShape | undefined {
  if (isStatus(status, Available)) return undefined
  if (isStatus(status, Checkin)) return Clock
  if (isStatus(status, PendingApproval)) return Hourglass
  return isStatus(status, Inactive) ? Lock : UserRound
}

const isStatus = (status: string, one: string) => status.toLowerCase() === one.toLowerCase()
