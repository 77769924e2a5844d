import type { Address } from '~/platform/requests/address'

/** Somebody in the account's directory of visitors. */
export interface Visitor extends Omit<ServerVisitor, 'customFields' | 'lastVisit' | 'visitorRegistrationStatus'> {
  _dtoType: 'visitorsVisitor'
  customFields: CustomAnswer[]
  /** Their photo. */
  thumbnail?: Address
  /** Has said so, and is told nothing by mail. */
  hasUnregisteredEmail: boolean
  /** Null where visitors need an address. */
  visitorRegistrationStatus: string | null
  lastVisit?: LastVisit
  /** In the device's time: "05/03/24 02:07PM". */
  lastVisitDate?: string
}

export interface ServerVisitor {
  id: string
  firstName?: string
  lastName?: string
  /** As the server puts it together. */
  fullName?: string
  email?: string
  /** The key of a visitor type. */
  visitorType?: string
  customFields?: CustomAnswer[] | null
  photoContentId?: string
  /** See `RegistrationStatus`. */
  preregistrationStatus?: string
  preregistrationStatusUpdatedAt?: string
  /** See `VisitorRegistrationStatus`. */
  visitorRegistrationStatus?: string | null
  /** What was known of them has been blotted out. Nobody can change them any more. */
  isObfuscated?: boolean
  lastVisit?: LastVisit | null
  createdAt?: string
  createdBy?: unknown
  createdByUserId?: string
  updatedAt?: string
}

/** A visitor's answer to a question of the account's own. */
export interface CustomAnswer {
  displayName?: string
  /** The question's. */
  id: string
  lastUpdatedDate?: string
  submittedById?: string
  valueType?: string
  /** A text, a list of them, or an address, as the question wants it. */
  value?: unknown
}

export interface LastVisit {
  eventId: string
  eventName?: string
  hosts?: unknown
  invitationId?: string
  resourceId?: string
  startDate: string
}

/** What is sent to add a visitor, or to change one. */
export interface VisitorChange {
  firstName?: string
  lastName?: string
  email?: string
  visitorType?: string
  /** Of a photo that was just uploaded; an empty text takes the old one away. */
  photoContentUrl?: string
  customFields?: Pick<CustomAnswer, 'id' | 'value'>[]
}

/** Somebody who may receive visitors at a place. */
export interface VisitorsHost {
  _dtoType: 'visitorsHost'
  id: string
  email?: string
  firstName: string
  lastName: string
  name: string
  profileUrl?: string
}

export interface ServerVisitorsHost {
  userId: string
  email?: string
  firstName?: string | null
  lastName?: string | null
  profileUrl?: string
}
