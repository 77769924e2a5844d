import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { writeWeekday } from '~/platform/time/day-names'
import type { Dayparting } from '~/platform/time/dayparting'
import { durationInWords } from '~/platform/time/format'
import type { ConstraintError } from './availability'
import type { ReservationRule, RuleValue } from './reservation-rule'

const { RuleCategory, ConstraintRule, WorkflowRule, CheckpointType } = ReservationEnums

/** What rules say, each in a sentence that can stand alone. To be drawn as text: people have typed parts of it. */
export const reservationRuleHelper = {
  getReservationRuleLabel(rule: ReservationRule): string {
    if (rule.category !== RuleCategory.Checkpoint) return reservationRuleHelper.getConstraintLabel(rule)
    const when = reservationRuleHelper.getCheckpointLabel(rule.checkpoint)
    const menu = rule.value?.menuName
    return menu
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.ORDER', '{{when}} requires an order from “{{menu}}”.', { when, menu })
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.CHECKPOINT', '{{when}} requires {{what}}.', {
          when,
          what: writeTask(rule.type),
        })
  },

  /** Of a limit or an approval. */
  getConstraintLabel: ({ type, value = {} }: Pick<ReservationRule, 'type' | 'value'>): string =>
    sentences[type]?.(value) ?? t('EMPLOYEEAPP.RESERVATIONS.RULES.OTHER', 'A rule of this place says no.'),

  /** Whose bookings have a checkpoint, as the beginning of a sentence. */
  getCheckpointLabel: (checkpoint: string | undefined): string =>
    checkpoint === CheckpointType.OnDemand
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.ON_DEMAND', 'Where chosen, a reservation')
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.AT_RESERVATION', 'Every reservation'),

  /** "Only available on weekdays (08:00 - 18:00)". Null for an empty list. */
  getDaypartingLabel: (daypartings: readonly Dayparting[]): string | null =>
    daypartings.length > 0
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.ONLY_ON', 'Only available on {{times}}', {
          times: daypartings.map(writeDayparting).join(', '),
        })
      : null,
}

/** Why a place can't be booked, by a rule that the server has named. */
export function getConstraintErrorLabel(error: ConstraintError | null | undefined): string | undefined {
  const rule = error?.reservationRule
  if (!rule) return undefined
  if (rule.category !== RuleCategory.Checkpoint) return reservationRuleHelper.getConstraintLabel(rule)
  const name = rule.description || rule.name
  const checkpoint = name
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.NAMED_CHECKPOINT', "'{{name}}' checkpoint", { name })
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.A_CHECKPOINT', 'A checkpoint')
  return t(
    'EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINT_CANT_NOT_BE_COMPLETED_IN_TIME',
    '{{checkpoint}} can’t be completed in time.',
    { checkpoint },
  )
}

const writeTask = (type: string): string => tasks[type]?.() ?? type.toLowerCase()

const tasks: Readonly<Record<string, () => string>> = {
  Notice: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.NOTICE', 'a notice to be read'),
  Form: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.FORM', 'a form to be filled in'),
  Consent: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.CONSENT', 'a consent'),
  Service: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.SERVICE', 'a service to be ordered'),
}

const sentences: Readonly<Record<string, (value: RuleValue) => string>> = {
  [ConstraintRule.MaxCapacity]: ({ capacity = 0, unit }) =>
    unit === 'count'
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.MAX_PEOPLE', 'At most {{number}} can come at a time.', { number: capacity })
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.MAX_SHARE', 'At most {{share}}% of the seats can be taken.', {
          share: capacity,
        }),
  [ConstraintRule.MinReservationDuration]: ({ minutes }) =>
    minutes
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.MIN_LENGTH', 'Book at least {{length}}.', inWords(minutes))
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.ANY_MIN_LENGTH', 'Reservations can be as short as you like.'),
  [ConstraintRule.MaxReservationDuration]: ({ minutes }) =>
    minutes
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.MAX_LENGTH', 'Book at most {{length}}.', inWords(minutes))
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.ANY_MAX_LENGTH', 'Reservations can be as long as you like.'),
  [ConstraintRule.MinAdvanceBooking]: ({ minutes }) =>
    minutes
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.MIN_ADVANCE', 'Book at least {{length}} ahead.', inWords(minutes))
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.ANY_MIN_ADVANCE', 'Book as late as you like.'),
  [ConstraintRule.MaxAdvanceBooking]: ({ minutes }) =>
    minutes
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.MAX_ADVANCE', 'Book at most {{length}} ahead.', inWords(minutes))
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.ANY_MAX_ADVANCE', 'Book as early as you like.'),
  [ConstraintRule.MinDurationBetweenReservations]: ({ minutes }) =>
    minutes
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.GAP', 'Leave {{length}} between two reservations.', inWords(minutes))
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.NO_GAP', 'One reservation can follow the other at once.'),
  [ConstraintRule.RestrictedTimes]: ({ daypartings = [] }) => {
    const label = reservationRuleHelper.getDaypartingLabel(daypartings)
    return label ? `${label}.` : t('EMPLOYEEAPP.RESERVATIONS.RULES.ANY_TIME', 'Available at all times.')
  },
  [ConstraintRule.RecurrenceReservationRule]: ({ maxOccurrences, maxLength }) => {
    const length = maxLength ? durationInWords(maxLength * ReservationEnums.Duration.OneDay) : ''
    if (maxOccurrences && length) {
      return t('EMPLOYEEAPP.RESERVATIONS.RULES.SERIES', 'Book a series of at most {{number}}, within {{length}}.', {
        number: maxOccurrences,
        length,
      })
    }
    if (length) return t('EMPLOYEEAPP.RESERVATIONS.RULES.SERIES_LENGTH', 'Book a series within {{length}}.', { length })
    return maxOccurrences
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.SERIES_COUNT', 'Book a series of at most {{number}}.', {
          number: maxOccurrences,
        })
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.ANY_SERIES', 'Repeat a reservation as often as you like.')
  },
  [ConstraintRule.ConcurrentReservationRule]: () =>
    t('EMPLOYEEAPP.RESERVATIONS.RULES.CONCURRENT', 'Nobody can have several reservations at a time.'),
  [ConstraintRule.AllowVisitorReservations]: ({ enabled = true }) =>
    enabled
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.VISITORS', 'Visitors can be invited.')
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.NO_VISITORS', 'Visitors can’t be invited.'),
  [ConstraintRule.AllowVisitorDropIn]: ({ isAllowed = true }) =>
    isAllowed
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.DROP_IN', 'Visitors can come without an invitation.')
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.NO_DROP_IN', 'Visitors need an invitation.'),
  [ConstraintRule.VisitorMultiCheckIn]: () =>
    t('EMPLOYEEAPP.RESERVATIONS.RULES.MULTI_CHECK_IN', 'Visitors can check in more than once.'),
  [ConstraintRule.AllowGuestAccess]: ({ isAllowed = true }) =>
    isAllowed
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.GUESTS', 'Guests can book with a passcode.')
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.NO_GUESTS', 'Guests can’t book.'),
  [ConstraintRule.InPersonQRCodeActions]: ({ actions = [] }) =>
    t('EMPLOYEEAPP.RESERVATIONS.RULES.SCAN', 'Scan the code at the place to {{actions}}.', {
      actions: arrayToLabel(
        actions.map((action) => actionsAtPlace[action]?.() ?? action),
        t('COMMON.LABELS.OR', 'or'),
      ),
    }),
  [ConstraintRule.LockResourceWhileReserving]: () =>
    t('EMPLOYEEAPP.RESERVATIONS.RULES.LOCK', 'While you book, the place is kept for you.'),
  ZombieEventRule: () =>
    t('EMPLOYEEAPP.RESERVATIONS.RULES.ZOMBIE', 'Reservations to which nobody comes are cancelled.'),
  [WorkflowRule.RequireApproval]: () =>
    t('EMPLOYEEAPP.RESERVATIONS.RULES.APPROVAL', 'Somebody has to approve the reservation.'),
}

const inWords = (minutes: number) => ({ length: durationInWords(minutes) })

const actionsAtPlace: Readonly<Record<string, () => string>> = {
  Create: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ACTIONS.CREATE', 'book it'),
  Edit: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ACTIONS.EDIT', 'change a reservation'),
  Cancel: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ACTIONS.CANCEL', 'cancel a reservation'),
  CheckIn: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ACTIONS.CHECK_IN', 'check in'),
  End: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ACTIONS.END', 'end a reservation'),
}

function writeDayparting({ days, startTime, endTime }: Dayparting): string {
  const times =
    startTime === endTime
      ? t('COMMON.LABELS.ALL_DAY', 'All day')
      : `${withoutSeconds(startTime)} - ${withoutSeconds(endTime)}`
  return `${writeDays(days)} (${times})`
}

const withoutSeconds = (time: string) => time.replace(/^(\d+:\d+):00$/, '$1')

function writeDays(days: readonly string[]): string {
  if (days.length === 7) return t('EMPLOYEEAPP.RESERVATIONS.RULES.EVERY_DAY', 'everyday')
  if (days.join() === 'saturday,sunday') return t('EMPLOYEEAPP.RESERVATIONS.RULES.WEEKENDS', 'weekends')
  if (days.join() === 'monday,tuesday,wednesday,thursday,friday') {
    return t('EMPLOYEEAPP.RESERVATIONS.RULES.WEEKDAYS', 'weekdays')
  }
  return arrayToLabel(days.map(writeWeekday), '&')
}
