/** The room or resource of a calendar that a place is linked to. */
export interface CalendarResource extends ServerCalendarResource {
  name: string
}

export interface ServerCalendarResource {
  name?: string
  email?: string
  capacity?: number
  id?: string
  /** The room's id at the calendar's provider. */
  providerRoomId?: string
  calendarProviderId?: string
  /** "OrvantiReservation" for places that are booked here alone. */
  calendarProviderType?: string
  /** As the provider names them. */
  providerFacilities?: string[]
  city?: string
  state?: string
  building?: string
  floor?: string
}

/** Whose calendars the organisation books in. */
export interface CalendarProvider {
  id: string
  type?: string
  appAccountName?: string
  appDisplayName?: string
}
