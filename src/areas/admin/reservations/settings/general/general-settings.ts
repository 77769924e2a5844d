import { configurationClient } from '~/data/reservations/settings/configuration-client'
import type { ReservationConfiguration } from '~/data/reservations/settings/reservation-configuration'
import { createDraft, type Draft } from '~/parts/editing/draft'
import { isRetentionOn, type Retention, usualRetention } from '~/parts/retention/retention'
import { type Change, findChangedMembers } from '~/platform/changes'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { saveReservationSettings } from '../save-settings'

const {
  AttendanceType,
  DefaultReservationName,
  DurationType,
  LocalReservationConflictResolution,
  OrganizerAvailabilityType,
  ProviderConflictResolution,
} = ReservationEnums

/** What owners settle about all bookings, as the page shows it. */
export interface GeneralSettings {
  duration: UsualDuration
  workspaceName: UsualName
  buildingName: UsualName
  /** "Workspaces", "Buildings" and "Visitors". */
  kinds: BookableKind[]
  sensitivity: string
  isOrganizerFree: boolean
  isVirtual: boolean
  allowAllDay: boolean
  allowMixedInvitations: boolean
  allowProviderConflict: boolean
  allowLocalConflict: boolean
  checkCapacity: boolean
  retention: Retention
}

export type BookableKind = 'Workspaces' | 'Buildings' | 'Visitors'

export interface UsualDuration {
  /** Null while nobody has typed one. With office hours, it is the one from before. */
  minutes: number | null
  isOfficeHours: boolean
  /** Somebody types it, though it may be one that is offered. */
  isCustom: boolean
}

interface UsualName {
  /** One of `DefaultReservationName`, or "Custom". */
  choice: string
  /** Only what somebody has typed. */
  text: string
}

export const offeredDurations: readonly number[] = [15, 30, 60, 90, 120, 1440]

export const createGeneralDraft = (configuration: ReservationConfiguration): Draft<GeneralSettings> =>
  createDraft(readGeneralSettings(configuration), saveGeneralSettings, {
    readAnswer: readGeneralSettings,
    failure: t('RESERVATIONS.SETTINGS.NOT_SAVED', 'Failed to save reservation configurations'),
  })

function readGeneralSettings(configuration: ReservationConfiguration): GeneralSettings {
  const { resourceReservationConfiguration: kinds, retentionPolicy } = configuration
  const minutes = configuration.defaultWorkspaceReservationDuration || 30
  const retention = retentionPolicy ?? { ...usualRetention, action: 'None' }
  return {
    duration: {
      minutes,
      isOfficeHours: configuration.reservationDurationType === DurationType.OfficeHours,
      isCustom: !offeredDurations.includes(minutes),
    },
    workspaceName: readName(configuration.defaultWorkspaceReservationName),
    buildingName: readName(configuration.defaultBuildingReservationName),
    kinds: [
      ...(kinds.isWorkspaceReservationEnabled ? ['Workspaces' as const] : []),
      ...(kinds.isBuildingReservationEnabled ? ['Buildings' as const] : []),
      ...(kinds.isVisitorReservationEnabled ? ['Visitors' as const] : []),
    ],
    sensitivity: configuration.defaultSensitivity || 'Public',
    isOrganizerFree: configuration.defaultAvailabilityType === OrganizerAvailabilityType.Free,
    isVirtual: configuration.defaultAttendanceType === AttendanceType.Virtual,
    allowAllDay: configuration.isAllDayReservationsEnabled,
    allowMixedInvitations: configuration.isMixVisitorAttendeeEnabled === true,
    allowProviderConflict: configuration.providerConflictResolution === ProviderConflictResolution.Conflict,
    allowLocalConflict: configuration.localConflictResolution !== LocalReservationConflictResolution.Cancel,
    checkCapacity: configuration.isSkipNaturalCapacityCheck !== true,
    retention: isRetentionOn(retention) ? retention : { ...usualRetention, action: 'None' },
  }
}

const namesOfOrganizer: readonly string[] = Object.values(DefaultReservationName)

const readName = (name = ''): UsualName =>
  namesOfOrganizer.includes(name) ? { choice: name, text: '' } : { choice: 'Custom', text: name }

/** Others may change the rest meanwhile, so it stays out. */
const saveGeneralSettings = ({ before, after }: Change<GeneralSettings>) =>
  saveReservationSettings(configurationClient.patchConfigurations(findChangedMembers(write(before), write(after))))

function write(settings: GeneralSettings): Partial<ReservationConfiguration> {
  const { duration, kinds, retention } = settings
  const { Conflict, Cancel } = LocalReservationConflictResolution
  return {
    defaultWorkspaceReservationDuration: duration.minutes ?? undefined,
    reservationDurationType: duration.isOfficeHours ? DurationType.OfficeHours : DurationType.None,
    defaultWorkspaceReservationName: writeName(settings.workspaceName),
    defaultBuildingReservationName: writeName(settings.buildingName),
    resourceReservationConfiguration: {
      isWorkspaceReservationEnabled: kinds.includes('Workspaces'),
      isBuildingReservationEnabled: kinds.includes('Buildings'),
      isVisitorReservationEnabled: kinds.includes('Visitors'),
    },
    defaultSensitivity: settings.sensitivity,
    defaultAvailabilityType: settings.isOrganizerFree ? OrganizerAvailabilityType.Free : OrganizerAvailabilityType.Busy,
    defaultAttendanceType: settings.isVirtual ? AttendanceType.Virtual : AttendanceType.InPerson,
    isAllDayReservationsEnabled: settings.allowAllDay,
    isMixVisitorAttendeeEnabled: settings.allowMixedInvitations,
    providerConflictResolution: settings.allowProviderConflict ? Conflict : Cancel,
    localConflictResolution: settings.allowLocalConflict ? Conflict : Cancel,
    isSkipNaturalCapacityCheck: !settings.checkCapacity,
    retentionPolicy: retention,
  }
}

const writeName = ({ choice, text }: UsualName) => (choice === 'Custom' ? text.trim() : choice)
