import type { Visitor } from './visitor'

/** Somebody who is about to be invited. */
export interface InviteAttendee {
  /** As they were found, or the address that was typed; nothing while nobody is chosen. */
  user?: Partial<Visitor> | null
  firstName?: string | null
  lastName?: string | null
  /** The key of a visitor type. */
  visitorType?: string | null
  /** Of those who are in a visit already. */
  email?: string
  /** Known visitors have it. */
  visitorId?: string
  thumbnail?: string
  /** They were found among the visitors of another host. */
  showHostPrivacyBanner?: boolean
}
