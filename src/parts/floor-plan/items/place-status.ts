import { Clock, Hourglass, Lock, UserRound } from 'lucide-react'
import { colord } from 'colord'
import type { FloorPlanItemStyle } from '~/kit/floor-plan/floor-plan-item'
import type { IconShape } from '~/kit/icons/icon'
import { colors } from '~/kit/styles/tokens'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

const { Available, Checkin, Inactive, PendingApproval } = ReservationEnums.ResourceStatus

/**
 * How a place looks by how it stands. Colours alone wouldn't do, since not everybody tells them apart: what is free stands
 * out with an outline, what somebody has asked for has a broken one, and everything else lies flat.
 */
export function styleStatus(status: string, color: string | null): FloorPlanItemStyle {
  const shade = color ?? colors.neutral600
  if (isStatus(status, Available)) return { stroke: shade, strokeWidth: 2, dash: null, color: shade }
  const isBooked = isStatus(status, Checkin) || isStatus(status, PendingApproval)
  return {
    stroke: isBooked ? shade : 'none',
    strokeWidth: 1.5,
    dash: isBooked ? [4, 4] : null,
    color: isStatus(status, Inactive) ? colors.neutral700 : shade,
  }
}

/** Desks cover what the plan's picture has there. In rooms, it shows through. */
export function fillStatus(status: string, color: string | null, isRoom: boolean): string {
  const isFree = isStatus(status, Available)
  if (isFree && !isRoom) return colors.neutral0
  return colord(color ?? '#8493ae')
    .alpha(isFree ? 0.04 : 0.12)
    .toRgbString()
}

/** For plans and their legends. What is free has none. */
export function findStatusIcon(status: string): IconShape | undefined {
  if (isStatus(status, Available)) return undefined
  if (isStatus(status, Checkin)) return Clock
  if (isStatus(status, PendingApproval)) return Hourglass
  return isStatus(status, Inactive) ? Lock : UserRound
}

const isStatus = (status: string, one: string) => status.toLowerCase() === one.toLowerCase()
