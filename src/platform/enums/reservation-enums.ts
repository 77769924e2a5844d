/** Booked rooms, desks and events. */
export const ReservationEnums = {
  /** How one event, or one visit, stands. */
  EventStatus: {
    Pending: 'Pending',
    PendingApproval: 'PendingApproval',
    Active: 'Active',
    Checkin: 'Checkin',
    Conflict: 'Conflict',
    NotConfirmed: 'NotConfirmed',
    Cancelled: 'Cancelled',
    Completed: 'Completed',
    Error: 'Error',
  },
} as const
