/** Whether a player keeps its own software up to date. */
export const SoftwareUpdateMode = { Automatic: 'Automatic', Manual: 'Manual', Inherited: 'Inherited' } as const

/** Updates come again and again, or once on a certain day. */
export const UpdateScheduleType = { Recurring: 'Recurring', Scheduled: 'Scheduled' } as const

/** How often updates come. */
export const UpdateFrequency = { Daily: 'Daily', Weekly: 'Weekly', Monthly: 'Monthly' } as const
