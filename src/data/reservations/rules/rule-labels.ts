/*
 * Turns reservation rules into translated sentences. The category decides the way: a checkpoint is
 * worded by its menu, its type or, failing both, a general pattern, while any other rule is looked
 * up by type in a table of functions that read its value. Fields that a value lacks get defaults
 * there, and a type that isn't in the table ends in a general sentence. The tables hold functions,
 * so texts are looked up when a label is asked for and not when the module loads. For the same
 * reason the helper can refer to tables that are declared further down.
 */
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { arrayToLabel, joinEnds, listFacts } from '~/platform/texts/phrases'
import { getLanguage, t } from '~/platform/texts/texts'
import { writeWeekday } from '~/platform/time/day-names'
import type { Dayparting } from '~/platform/time/dayparting'
import { datetime, durationInWords } from '~/platform/time/format'
import type { ConstraintError } from './constraint-validation'
import type { ReservationRule, RuleValue } from './reservation-rule'

/**
 * These have to be taken out before the tables below, whose computed keys are read while the
 * module loads.
 */
const { RuleCategory, ConstraintRule, WorkflowRule, CheckpointType, ZombieAction } = ReservationEnums

/** What rules say, each in a sentence that can stand alone. To be drawn as text: people have typed parts of it. */
export const reservationRuleHelper = {
  // Calls its neighbour by the object's name and not by "this", so the functions still work when
  // they are taken off the object.
  getReservationRuleLabel: (rule: ReservationRule): string =>
    rule.category === RuleCategory.Checkpoint ? writeCheckpoint(rule) : reservationRuleHelper.getConstraintLabel(rule),

  /** Servers may be newer than the client. Nobody can say what their other rules mean, so they stay out of lists. */
  isKnownRule: ({ category, type }: Pick<ReservationRule, 'category' | 'type'>): boolean =>
    category === RuleCategory.Checkpoint || type in sentences,

  /** Of a limit or an approval. */
  getConstraintLabel: ({ type, value = {} }: Pick<ReservationRule, 'type' | 'value'>): string =>
    sentences[type]?.(value) ?? t('EMPLOYEEAPP.RESERVATIONS.RULES.OTHER', 'A rule of this place says no.'),

  /** "Only available on weekdays (08:00 - 18:00)". Null for an empty list. */
  getDaypartingLabel: (daypartings: readonly Dayparting[]): string | null =>
    daypartings.length > 0
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.ONLY_ON', 'Only available on {{times}}', { times: writeTimes(daypartings) })
      : null,
}

/** Why a place can't be booked, by a rule that the server has named. */
export function getConstraintErrorLabel(error: ConstraintError | null | undefined): string | undefined {
  // A null error and one without a rule both end in undefined, which tells the caller that there
  // is nothing to say about a rule.
  const rule = error?.reservationRule
  if (!rule) return undefined
  // A broken limit is explained with the same sentence that describes it elsewhere, such as "Book
  // at least 1 hour ahead."
  if (rule.category !== RuleCategory.Checkpoint) return reservationRuleHelper.getConstraintLabel(rule)
  // An empty description falls back to the name as well, which ?? would not do. If both are empty,
  // the sentence without a name is used.
  const name = rule.description || rule.name
  return name
    ? t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.NAMED_CHECKPOINT_TOO_LATE',
        "'{{name}}' checkpoint can’t be completed in time.",
        {
          name,
        },
      )
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINT_TOO_LATE', 'A checkpoint can’t be completed in time.')
}

/**
 * Looks for the most telling wording first: the menu to order from, then the sentence for the
 * type, then a pattern with the type's own name in it.
 */
function writeCheckpoint({ type, checkpoint, value }: ReservationRule): string {
  // OnDemand alone narrows a checkpoint down. A missing or unknown value reads as "Every
  // reservation", so people aren't told that they have a choice.
  const isForAll = checkpoint !== CheckpointType.OnDemand
  const menu = value?.menuName
  // Comes before the lookup by type, since a menu says more than "a service to be ordered". An
  // empty name counts as none.
  if (menu) {
    return isForAll
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.ALWAYS_ORDER', 'Every reservation requires an order from “{{menu}}”.', {
          menu,
        })
      : t(
          'EMPLOYEEAPP.RESERVATIONS.RULES.CHOSEN_ORDER',
          'Where chosen, a reservation requires an order from “{{menu}}”.',
          { menu },
        )
  }
  // Used by the fallback alone. It is the raw type in lower case and isn't translated: a type
  // "Badge" would give "Every reservation requires badge."
  const what = type.toLowerCase()
  // The fallback has the same order as the pairs in the table: first the sentence for all, then
  // the one for where it is chosen. Swapping them would compile and say the opposite.
  const [ofAll, whereChosen] = checkpoints[type] ?? [
    () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ALWAYS', 'Every reservation requires {{what}}.', { what }),
    () => t('EMPLOYEEAPP.RESERVATIONS.RULES.CHOSEN', 'Where chosen, a reservation requires {{what}}.', { what }),
  ]
  return isForAll ? ofAll() : whereChosen()
}

/**
 * Each case is a whole sentence with a key of its own, so that a translation can arrange its words
 * freely. A type that is added here needs both sentences, in the order that the tuple names.
 */
const checkpoints: Readonly<Record<string, [ofAll: () => string, whereChosen: () => string]>> = {
  Notice: [
    () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ALWAYS_NOTICE', 'Every reservation requires a notice to be read.'),
    () =>
      t('EMPLOYEEAPP.RESERVATIONS.RULES.CHOSEN_NOTICE', 'Where chosen, a reservation requires a notice to be read.'),
  ],
  Form: [
    () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ALWAYS_FORM', 'Every reservation requires a form to be filled in.'),
    () =>
      t('EMPLOYEEAPP.RESERVATIONS.RULES.CHOSEN_FORM', 'Where chosen, a reservation requires a form to be filled in.'),
  ],
  Consent: [
    () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ALWAYS_CONSENT', 'Every reservation requires a consent.'),
    () => t('EMPLOYEEAPP.RESERVATIONS.RULES.CHOSEN_CONSENT', 'Where chosen, a reservation requires a consent.'),
  ],
  Service: [
    () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ALWAYS_SERVICE', 'Every reservation requires a service to be ordered.'),
    () =>
      t(
        'EMPLOYEEAPP.RESERVATIONS.RULES.CHOSEN_SERVICE',
        'Where chosen, a reservation requires a service to be ordered.',
      ),
  ],
}

/**
 * The keys do two jobs: they find the sentence, and isKnownRule takes a type for known if it is
 * among them. A new entry therefore also lets its rules into lists that filter by it. Every
 * function has to cope with an empty object, which is what getConstraintLabel passes for a rule
 * without a value.
 */
const sentences: Readonly<Record<string, (value: RuleValue) => string>> = {
  // Just the unit "count" means people. Any other unit, or none, is read as a percentage, so a
  // capacity of 50 alone gives "At most 50% of the seats can be taken."
  [ConstraintRule.MaxCapacity]: ({ capacity = 0, unit }) =>
    unit === 'count'
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.MAX_PEOPLE', 'At most {{number}} can come at a time.', { number: capacity })
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.MAX_SHARE', 'At most {{share}}% of the seats can be taken.', {
          share: capacity,
        }),
  // Here and in the next four, 0 and a missing number both mean that there is no limit, and get a
  // sentence that says so instead of "at least 0 minutes".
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
  // The number is in minutes however long the time is: 14 * 1440 = 20160 is written as "2 weeks".
  [ConstraintRule.MaxAdvanceBooking]: ({ minutes }) =>
    minutes
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.MAX_ADVANCE', 'Book at most {{length}} ahead.', inWords(minutes))
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.ANY_MAX_ADVANCE', 'Book as early as you like.'),
  [ConstraintRule.MinDurationBetweenReservations]: ({ minutes }) =>
    minutes
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.GAP', 'Leave {{length}} between two reservations.', inWords(minutes))
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.NO_GAP', 'One reservation can follow the other at once.'),
  // An empty or missing list restricts nothing. This sentence ends with a full stop and
  // getDaypartingLabel's doesn't, hence two separate texts.
  [ConstraintRule.RestrictedTimes]: ({ daypartings = [] }) =>
    daypartings.length > 0
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.ONLY_AT', 'Only available on {{times}}.', { times: writeTimes(daypartings) })
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.ANY_TIME', 'Available at all times.'),
  [ConstraintRule.RecurrenceReservationRule]: ({ maxOccurrences, maxLength }) => {
    // maxLength counts days while durationInWords takes minutes, hence the multiplication: 28
    // becomes "4 weeks". The empty string stands for no limit in length and is tested as such
    // below.
    const length = maxLength ? durationInWords(maxLength * ReservationEnums.Duration.OneDay) : ''
    // Either limit can be missing, which makes four cases. With 10 and 28 both are named: "Book a
    // series of at most 10, within 4 weeks."
    if (maxOccurrences && length) {
      return t('EMPLOYEEAPP.RESERVATIONS.RULES.SERIES', 'Book a series of at most {{number}}, within {{length}}.', {
        number: maxOccurrences,
        length,
      })
    }
    if (length) return t('EMPLOYEEAPP.RESERVATIONS.RULES.SERIES_LENGTH', 'Book a series within {{length}}.', { length })
    // No length is left to mention here, so it is the number alone or no limit at all.
    return maxOccurrences
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.SERIES_COUNT', 'Book a series of at most {{number}}.', {
          number: maxOccurrences,
        })
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.ANY_SERIES', 'Repeat a reservation as often as you like.')
  },
  // A missing number counts as 1, which has a sentence without a number. From 2 on the number is
  // named.
  [ConstraintRule.ConcurrentReservationRule]: ({ maxReservations = 1 }) =>
    maxReservations > 1
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.CONCURRENT_NUMBER', 'Have at most {{number}} reservations at a time.', {
          number: maxReservations,
        })
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.CONCURRENT', 'Nobody can have several reservations at a time.'),
  // A rule that doesn't say otherwise permits, here and for the other switches below.
  [ConstraintRule.AllowVisitorReservations]: ({ enabled = true }) =>
    enabled
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.VISITORS', 'Visitors can be invited.')
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.NO_VISITORS', 'Visitors can’t be invited.'),
  // The checks go from the strongest to the weakest: a ban makes the confirmation irrelevant, and
  // without a confirmation there is nothing that could time out.
  [ConstraintRule.AllowVisitorDropIn]: ({ isAllowed = true, confirmation = 'None', timeoutAction }) => {
    if (!isAllowed) return t('EMPLOYEEAPP.RESERVATIONS.RULES.NO_DROP_IN', 'Visitors need an invitation.')
    if (confirmation === 'None') {
      return t('EMPLOYEEAPP.RESERVATIONS.RULES.DROP_IN', 'Visitors can come without an invitation.')
    }
    // Any confirmation other than None and Gatekeeper is worded as one that the host or reception
    // can give.
    const isForReception = confirmation === 'Gatekeeper'
    // If waiting ends in a cancellation, the sentence has to say "in time". Otherwise "once" is
    // enough, since the visitor can go on waiting.
    if (timeoutAction === 'Cancel') {
      return isForReception
        ? t(
            'EMPLOYEEAPP.RESERVATIONS.RULES.DROP_IN_RECEPTION_IN_TIME',
            'Visitors can come without an invitation, if reception lets them in in time.',
          )
        : t(
            'EMPLOYEEAPP.RESERVATIONS.RULES.DROP_IN_HOST_IN_TIME',
            'Visitors can come without an invitation, if their host or reception lets them in in time.',
          )
    }
    return isForReception
      ? t(
          'EMPLOYEEAPP.RESERVATIONS.RULES.DROP_IN_RECEPTION',
          'Visitors can come without an invitation, once reception lets them in.',
        )
      : t(
          'EMPLOYEEAPP.RESERVATIONS.RULES.DROP_IN_HOST',
          'Visitors can come without an invitation, once their host or reception lets them in.',
        )
  },
  [ConstraintRule.VisitorMultiCheckIn]: ({ enabled = true }) =>
    enabled
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.MULTI_CHECK_IN', 'Visitors can check in more than once.')
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.SINGLE_CHECK_IN', 'Visitors can check in only once.'),
  [ConstraintRule.AllowGuestAccess]: ({ isAllowed = true }) =>
    isAllowed
      ? t('EMPLOYEEAPP.RESERVATIONS.RULES.GUESTS', 'Guests can book with a passcode.')
      : t('EMPLOYEEAPP.RESERVATIONS.RULES.NO_GUESTS', 'Guests can’t book.'),
  // An action without a phrase appears under its raw name instead of being dropped. Create and End
  // give "book it or end a reservation".
  [ConstraintRule.InPersonQRCodeActions]: ({ actions = [] }) =>
    t('EMPLOYEEAPP.RESERVATIONS.RULES.SCAN', 'Scan the code at the place to {{actions}}.', {
      actions: arrayToLabel(
        actions.map((action) => actionsAtPlace[action]?.() ?? action),
        'or',
      ),
    }),
  [ConstraintRule.LockResourceWhileReserving]: () =>
    t('EMPLOYEEAPP.RESERVATIONS.RULES.LOCK', 'While you book, the place is kept for you.'),
  // Joins up to three sentences and leaves out those that don't apply. An empty value gives
  // "Reservations to which nobody comes are canceled. A series ends after 2 missed dates." The
  // prefix test takes in both actions that cancel, so the value of AutoCancel has to stay the
  // beginning of the other one. A count of 0 drops the sentence about the series, and an unknown
  // action has no outcome to add.
  ZombieEventRule: ({ action = ZombieAction.AutoCancel, skipEventAutoCount = 2, checkinAction }) =>
    [
      outcomes[action]?.(),
      // In a series, the rest goes too.
      action.startsWith(ZombieAction.AutoCancel) &&
        skipEventAutoCount > 0 &&
        t(
          'EMPLOYEEAPP.RESERVATIONS.RULES.ZOMBIE_SERIES',
          'A series ends after {{count | one: # missed date | other: # missed dates}}.',
          { count: skipEventAutoCount },
        ),
      checkinAction === 'StartMeeting' &&
        t('EMPLOYEEAPP.RESERVATIONS.RULES.CHECK_IN_STARTS', 'The meeting starts when somebody checks in.'),
    ]
      .filter(Boolean)
      .join(' '),
  [WorkflowRule.RequireApproval]: () =>
    t('EMPLOYEEAPP.RESERVATIONS.RULES.APPROVAL', 'Somebody has to approve the reservation.'),
}

/** Of reservations to which nobody comes. */
const outcomes: Readonly<Record<string, () => string>> = {
  [ZombieAction.AutoCancel]: () =>
    t('EMPLOYEEAPP.RESERVATIONS.RULES.ZOMBIE', 'Reservations to which nobody comes are canceled.'),
  [ZombieAction.AutoCancelIfNoVirtualConference]: () =>
    t(
      'EMPLOYEEAPP.RESERVATIONS.RULES.ZOMBIE_UNLESS_ONLINE',
      'Reservations to which nobody comes are canceled, unless people meet online.',
    ),
  [ZombieAction.AutoCheckin]: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ZOMBIE_CHECK_IN', 'Nobody has to check in.'),
  // Doing nothing is said as well, so that the rule doesn't end up without its first sentence.
  [ZombieAction.None]: () =>
    t('EMPLOYEEAPP.RESERVATIONS.RULES.ZOMBIE_STAYS', 'Reservations to which nobody comes stay.'),
}

/**
 * The key has to match the {{length}} in the texts above, since the object is handed to t as it
 * is.
 */
const inWords = (minutes: number) => ({ length: durationInWords(minutes) })

/**
 * These end up in the middle of "Scan the code at the place to …", so they start in lower case and
 * have to fit after "to".
 */
const actionsAtPlace: Readonly<Record<string, () => string>> = {
  Create: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ACTIONS.CREATE', 'book it'),
  Edit: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ACTIONS.EDIT', 'change a reservation'),
  Cancel: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ACTIONS.CANCEL', 'cancel a reservation'),
  CheckIn: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ACTIONS.CHECK_IN', 'check in'),
  End: () => t('EMPLOYEEAPP.RESERVATIONS.RULES.ACTIONS.END', 'end a reservation'),
}

/**
 * Writes one entry for each dayparting in the given order, and leaves it to listFacts to join
 * them.
 */
const writeTimes = (daypartings: readonly Dayparting[]) => listFacts(daypartings.map(writeDayparting))

function writeDayparting({ days, startTime, endTime }: Dayparting): string {
  // Equal ends mean the whole day, not an empty span: 00:00 to 00:00 gives "All day".
  const times =
    startTime === endTime ? t('COMMON.LABELS.ALL_DAY', 'All day') : joinEnds(writeClock(startTime), writeClock(endTime))
  return `${writeDays(days)} (${times})`
}

/** English has it as the server does. */
const writeClock = (time: string) =>
  getLanguage() === 'en' ? time.replace(/^(\d+:\d+):00$/, '$1') : datetime(`2000-01-01T${time}`, 't')

function writeDays(days: readonly string[]): string {
  // Seven entries pass for the whole week in whatever order they come. They aren't compared, so
  // this counts on a list that names no day twice.
  if (days.length === 7) return t('EMPLOYEEAPP.RESERVATIONS.RULES.EVERY_DAY', 'everyday')
  // Compares names and order at once. Sunday before Saturday doesn't match and is written as
  // "Sunday & Saturday", and so it is with weekdays that don't start on Monday.
  if (days.join() === 'saturday,sunday') return t('EMPLOYEEAPP.RESERVATIONS.RULES.WEEKENDS', 'weekends')
  if (days.join() === 'monday,tuesday,wednesday,thursday,friday') {
    return t('EMPLOYEEAPP.RESERVATIONS.RULES.WEEKDAYS', 'weekdays')
  }
  return arrayToLabel(days.map(writeWeekday), '&')
}
