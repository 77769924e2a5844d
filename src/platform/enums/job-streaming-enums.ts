/** The `status` of a job's last message. Those before it have none. */
export const JobStreamingEnums = {
  Status: { Completed: 'Completed', Failed: 'Failed' },
  /** The job may still be going on, but has been silent for too long. */
  TimeoutStatus: 408,
} as const
