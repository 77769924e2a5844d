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
  /** Whether somebody can have a place for the time they want. */
  ResourceStatus: { Available: 'Available', Unavailable: 'Unavailable', Checkin: 'Checkin' },
  /** What can be booked. There are locations and floors too, which only hold such places. */
  ResourceType: {
    Building: 'Building',
    Zone: 'Zone',
    Room: 'Room',
    Space: 'Space',
    Poi: 'POI',
    Location: 'Location',
  },
} as const
