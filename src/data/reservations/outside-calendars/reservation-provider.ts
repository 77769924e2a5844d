import type { Criteria } from '~/platform/requests/criteria'

/** A calendar or a system for rooms elsewhere, which this one follows. */
export interface ReservationProvider extends ProviderDetails {
  _dtoType: 'reservationProvider'
  name: string
  /** The type without hyphens, as logos are named. */
  _type?: string
  mappings: ProviderMapping[]
  rules: ProviderRule[]
}

export interface ServerReservationProvider extends ProviderDetails {
  name?: string
  mappings?: ProviderMapping[]
  rules?: ProviderRule[]
}

interface ProviderDetails {
  id: string
  /** The organisation's account there. */
  passportId?: string
  type?: string
  /** In small letters. See `SyncType`. */
  syncType?: string
  /** "Inactive" when it is switched off. */
  status?: string
  /** Nobody has said yet what it brings. */
  isSetupRequired?: boolean
  referenceId?: string
  referenceType?: string
  isEventSynced?: boolean
  /** How far ahead bookings are followed; 0 when they aren't. */
  eventSyncDurationInMinutes?: number
  eventSyncedAt?: string
  resourceSyncedAt?: string
  nextEventSyncAt?: string
  nextResourceSyncAt?: string
  createdAt?: string
  updatedAt?: string
}

/** Where one of its buildings or floors goes. */
export interface ProviderMapping {
  providerResourceId: string
  providerResourceType: 'Building' | 'Floor'
  /** The location or floor; for a new one, the location that it will be in. */
  targetId?: string
  targetType?: 'Location' | 'Floor'
  targetOption: 'None' | 'ImportToExistingTarget' | 'CreateNewTarget' | 'ImportWithoutTarget'
}

/** Which of its rooms come. */
export interface ProviderRule {
  isDisabled: boolean
  priority?: number
  filters: ProviderFilter[]
}

export interface ProviderFilter {
  operator: 'Equals' | 'NotEquals' | 'Contains' | 'NotContains'
  propertyName: 'roomId' | 'roomName' | 'roomEmail' | 'facilities'
  values: string[]
}

/** Which page of a provider's rooms is on show, and by which rules. */
export interface ProviderRoomQuery {
  rules: ProviderRule[]
  criteria: Criteria
}

/** What an import would do to the places here. Each list has no more than the first hundred rooms. */
export interface ProviderChanges {
  removed?: ChangedRooms
  added?: ChangedRooms
  /** They will lie elsewhere, or are called or equipped otherwise now. */
  changed?: ChangedRooms
}

interface ChangedRooms {
  size: number
  items: ChangedRoom[]
}

export interface ChangedRoom {
  id: string
  name: string
  /** Where it lies here, or will. */
  locationName?: string
  floorName?: string
  /** How many coming bookings go with it. Only for those that are removed. */
  eventCount?: number
}

/** A building as the provider knows it. */
export interface ProviderBuilding extends Omit<ServerProviderBuilding, 'floors'> {
  floors: ProviderFloor[]
}

export interface ServerProviderBuilding {
  id: string
  providerBuildingId?: string
  name: string
  city?: string
  state?: string
  resourceCount?: number
  floors?: ProviderFloor[]
  createdAt?: string
  updatedAt?: string
}

export interface ProviderFloor {
  id: string
  name: string
  number?: number
  resourceCount?: number
}

/** A room as the provider knows it. */
export interface ProviderResource extends Omit<ServerProviderResource, 'providerFacilities'> {
  providerFacilities: string[]
}

export interface ServerProviderResource {
  id: string
  providerRoomId?: string
  name: string
  /** What its calendar is invited by. */
  email?: string
  building?: string
  floor?: string
  city?: string
  state?: string
  capacity?: number
  currentCapacity?: number
  providerFacilities?: string[]
  createdAt?: string
  updatedAt?: string
}

/** An account elsewhere that can become a provider. */
export interface PassportProvider {
  id: string
  type?: string
  appAccountName?: string
  appDisplayName?: string
  appPermissions?: unknown
  /** In small letters. */
  syncType?: string
}
