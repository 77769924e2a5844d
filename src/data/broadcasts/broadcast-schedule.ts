import type { Recurrence } from '~/data/reservations/times/recurrence'
import type { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'

/** When a planned broadcast runs. Its times are what clocks in its `timeZone` show, such as "2024-05-01T09:00:00". */
export interface BroadcastSchedule extends Omit<ServerBroadcastSchedule, 'recurrence'> {
  recurrence: BroadcastRecurrence | null
}

export interface ServerBroadcastSchedule {
  type: ValueOf<typeof BroadcastEnums.ScheduleType>
  startAt: string
  /** Of a "Standard" one, which ends on the day on which it starts. */
  standardScheduleEnd?: BroadcastEnd | null
  /** Of a "MultiDay" one. */
  multiDayEndAt?: string | null
  timeZone?: string
  recurrence?: ServerBroadcastRecurrence | null
}

/** When a run is over. */
export interface BroadcastEnd {
  endType: ValueOf<typeof BroadcastEnums.EndType>
  /** What a clock shows. */
  endAt?: string | null
  /** Such as "01:30:00": see `readTimeSpan`. */
  duration?: string | null
  /** Of `endAt`. Within a schedule, that of the schedule holds. */
  timeZone?: string | null
}

/** `weekIndex` is a number here, as in reservations. */
export interface BroadcastRecurrence extends Omit<Recurrence, 'range'> {
  range: RecurrenceRange | null
}

type RecurrenceRange = NonNullable<Recurrence['range']> & {
  /** How often it has run already. */
  numberOfTriggeredOccurrences?: number
}

export interface ServerBroadcastRecurrence extends Partial<BroadcastRecurrence> {
  /** Its `weekIndex` is a word, such as "last". */
  pattern?: Recurrence['pattern']
}
