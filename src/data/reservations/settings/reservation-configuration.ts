import type { EmailLook } from '~/data/notifications/email-look'

/** What the account lets its people book, and how. What is missing is off, unless it says otherwise. */
export interface ReservationConfiguration extends Omit<ServerReservationConfiguration, 'retentionPolicy'> {
  resourceReservationConfiguration: BookableKinds
  isAllDayReservationsEnabled: boolean
  retentionPolicy?: RetentionPolicy
}

export interface ServerReservationConfiguration {
  resourceReservationConfiguration?: BookableKinds
  /** Missing, it is on. */
  isAllDayReservationsEnabled?: boolean
  isRecurrenceEventEnabled?: boolean
  /** Whether organizers see the answers of others, and people change their own. Missing, it is on. */
  isReservationEditableCheckpointsEnabled?: boolean
  /** Whether other times and places are suggested. Missing, it is on. */
  isSmartSuggestionsEnabled?: boolean
  /** One booking can have places of different calendar providers. */
  isMultiResourcesMixProviderEnabled?: boolean
  /** A series can be booked although some of its times are taken. */
  allowOccurenceConflict?: boolean
  /** Whether new bookings are private: "Public" or "Private", or, when people can't choose, "Always…" before it. */
  defaultSensitivity?: string
  /** See `OrganizerAvailabilityType`. */
  defaultAvailabilityType?: string
  /** See `AttendanceType`. */
  defaultAttendanceType?: string
  /** In minutes; 1440 is the whole day. Missing, it is half an hour. */
  defaultWorkspaceReservationDuration?: number
  /** "OfficeHours" goes before the minutes. */
  reservationDurationType?: string
  /** Names of new bookings. They may name the organizer: see `DefaultReservationName`. */
  defaultWorkspaceReservationName?: string
  defaultBuildingReservationName?: string
  /** What managers can do with the bookings of their people. */
  managerViewConfiguration?: {
    isEnabled?: boolean
    allowManagerCreateSubordinatesEvent?: boolean
    allowManagerEditSubordinatesEvent?: boolean
    allowManagerDeleteSubordinatesEvent?: boolean
  }
  /** See `DefaultZoneDisplay`. */
  visualization?: { defaultZoneDisplay?: string }
  /** See `ResourceQRCode`. */
  resourceQRCode?: string
  /** See `ProviderConflictResolution` and `LocalReservationConflictResolution`. */
  providerConflictResolution?: string
  localConflictResolution?: string
  /** More people can come than a place has room for. */
  isSkipNaturalCapacityCheck?: boolean
  /** Visitors and colleagues can be invited together. */
  isMixVisitorAttendeeEnabled?: boolean
  isMaintenanceModeEnabled?: boolean
  /** The employee app has no page with people's own bookings. */
  isReservationSectionHidden?: boolean
  retentionPolicy?: Partial<Omit<RetentionPolicy, 'action'>> & { /** May come as a number. */ action?: string | number }

  /** Whether people can meet online too, and whether they do unless somebody says otherwise. */
  isConferencingEnabled?: boolean
  isConferencingPrePopulateEnabled?: boolean
  /** The organisation's accounts with those who host the meetings, and with calendars. */
  conferencePassports?: { id: string; type: string }[]
  pluginPassports?: { id: string }[]
  notification?: {
    isEmailNotificationEnabled?: boolean
    isPushNotificationEnabled?: boolean
    isWeeklyDigestEnabled?: boolean
    emailConfiguration?: EmailConfiguration
    /** Of which events outside calendars tell people too: see `NotificationEvent`. */
    providerNotificationConfigurations?: { notificationOption?: string }[]
  }
}

interface BookableKinds {
  /** Rooms, desks and other places. */
  isWorkspaceReservationEnabled?: boolean
  /** A pass for the day. */
  isBuildingReservationEnabled?: boolean
  isVisitorReservationEnabled?: boolean
}

/** What happens to the names in old bookings, and after how many days. */
interface RetentionPolicy {
  action: string
  days: number
}

/** What e-mails about bookings say. */
export interface EmailConfiguration extends EmailLook {
  /** Who is asked whether they come. */
  attendanceConfirmationConfiguration?: { enableForInternalUsers?: boolean; enableForExternalUsers?: boolean }
  /** The same as one switch, for the e-mails of a location. */
  audienceBlock?: boolean
}

/** What administrators change. Servers put it on what they have, also within records. */
export interface ReservationConfigurationChange extends Partial<Omit<ReservationConfiguration, 'retentionPolicy'>> {
  retentionPolicy?: Partial<RetentionPolicy>
  pluginPassportIds?: string[]
  conferencePassportIds?: string[]
}
