/** What the account lets its people book, and how. What is missing is off, unless it says otherwise. */
export interface ReservationConfiguration {
  resourceReservationConfiguration: {
    /** Rooms, desks and other places. */
    isWorkspaceReservationEnabled?: boolean
    /** A pass for the day. */
    isBuildingReservationEnabled?: boolean
    isVisitorReservationEnabled?: boolean
  }
  /** The employee app has no page with people's own bookings. */
  isReservationSectionHidden?: boolean
  /** In minutes; 1440 is the whole day. */
  defaultWorkspaceReservationDuration?: number
  /** "OfficeHours" goes before the minutes. */
  reservationDurationType?: string
}
