/** By what events are grouped and filtered. */
export const AnalyticsFilterField = {
  /** What an event is about, such as a post. */
  SourceId: 'SourceId',
  /** On the clocks of where it happened. */
  SourceLocalTimeHour: 'SourceLocalTimeHour',
  SourceLocalDay: 'SourceLocalDay',
} as const

/** "In" takes a list of values, "Equal" a single one. */
export const AnalyticsFilterOperator = { In: 'In', Equal: 'Equal' } as const
