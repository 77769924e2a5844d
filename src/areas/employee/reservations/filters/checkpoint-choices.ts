import type { CalendarCheckpoint, CalendarColumn } from '~/data/reservations/calendar/calendar-filters'
import { reservationHelper } from '~/data/reservations/reservation-helper'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { findRulesInForce } from '~/data/reservations/rules/rules-in-force'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

/** The type of a checkpoint at which people order something. */
const service = 'Service'

export const isService = ({ type }: CalendarCheckpoint): boolean => type === service

/** All that is asked of anybody who books these places, each once: a concierge looks after other people's bookings. */
export function buildCheckpointList(resources: readonly CalendarColumn[]): CalendarCheckpoint[] {
  const rules = new Map<string, ReservationRule>()
  for (const { resource } of resources) {
    if (!resource) continue
    const asked = findRulesInForce(resource).filter(
      ({ category }) => category === ReservationEnums.RuleCategory.Checkpoint,
    )
    for (const rule of asked) if (!rules.has(rule.id)) rules.set(rule.id, rule)
  }
  return [...rules.values()].map(asCheckpoint)
}

function asCheckpoint(rule: ReservationRule): CalendarCheckpoint {
  const { id, iconClass, type, value } = rule
  const label = reservationHelper.getCheckpointName(rule)
  if (type !== service) return { id, iconClass, label, type }
  const { serviceId, serviceName, menuId, menuName } = value ?? {}
  return { id, iconClass, label: menuName ?? label, type, serviceId, serviceName, menuId, menuName }
}

/** Adds one, with all others that have the same menu. */
export const addCheckpoint = (
  chosen: readonly CalendarCheckpoint[],
  valid: readonly CalendarCheckpoint[],
  added: CalendarCheckpoint,
): CalendarCheckpoint[] => [
  ...chosen,
  ...valid.filter(({ id, menuId }) => {
    const isMeant = id === added.id || (isService(added) && menuId !== undefined && menuId === added.menuId)
    return isMeant && !chosen.some((one) => one.id === id)
  }),
]

/** One of several with the same menu stands for all of them, and knows the others. */
export function groupMenus(checkpoints: readonly CalendarCheckpoint[]): CalendarCheckpoint[] {
  const isSameMenu = (one: CalendarCheckpoint, other: CalendarCheckpoint) =>
    one.menuId !== undefined && one.menuId === other.menuId
  return checkpoints.flatMap((checkpoint, index) => {
    if (checkpoints.slice(0, index).some((earlier) => isSameMenu(earlier, checkpoint))) return []
    const others = checkpoints.slice(index + 1).filter((later) => isSameMenu(later, checkpoint))
    return others.length > 0 ? { ...checkpoint, extraCheckpointIds: others.map(({ id }) => id) } : checkpoint
  })
}

/** Saved ones have only a name: the places on show know the rest, as long as one of them still has the checkpoint. */
export const validateCheckpoints = (
  chosen: readonly CalendarCheckpoint[],
  valid: readonly CalendarCheckpoint[],
): CalendarCheckpoint[] =>
  chosen.map((checkpoint) => {
    const known = valid.find(({ id }) => id === checkpoint.id)
    return { ...checkpoint, ...known, isValid: known !== undefined }
  })

/** By what has come of it: "Result = Passed or Pending", "Contains labels 'Vegan'". */
export function describeFilters({ filters }: CalendarCheckpoint): string[] {
  const { events = [], operator, labels = [] } = filters ?? {}
  const chosen = getResultItems().flatMap(({ value, label }) => (events.includes(value) ? label : []))
  const results = arrayToLabel(chosen, 'or')
  const names = arrayToLabel(
    labels.map((label) => `'${label}'`),
    'or',
  )
  const texts = []
  if (results) texts.push(t('EMPLOYEEAPP.CONCIERGE.LABELS.RESULT_IS', 'Result = {{results}}', { results }))
  if (!names) return texts
  return [
    ...texts,
    operator === 'NotContains'
      ? t('EMPLOYEEAPP.CONCIERGE.LABELS.LACKS_LABELS', 'Does not contain labels {{names}}', { names })
      : t('EMPLOYEEAPP.CONCIERGE.LABELS.CONTAINS_LABELS', 'Contains labels {{names}}', { names }),
  ]
}

export const getResultItems = () => [
  { value: 'Pass', label: t('COMMON.LABELS.PASS', 'Passed') },
  { value: 'Fail', label: t('COMMON.LABELS.FAIL', 'Failed') },
  { value: 'Pending', label: t('COMMON.LABELS.PENDING', 'Pending') },
]
