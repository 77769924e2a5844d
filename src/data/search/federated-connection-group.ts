import type { Source, SourceGroup } from '~/data/feed-connectors/sources'
import type { Passport, ServerPassport } from '~/data/passports/passport'

/** What people find in an outside service too, as an administrator has set it up for them. */
export interface FederatedConnectionGroup extends ConnectionGroupDetails {
  id: string
  passport?: Passport
  updatedAt?: Date
}

export interface ServerConnectionGroup extends ConnectionGroupDetails {
  id: string
  passport?: ServerPassport
  updatedAt?: string
}

/** A group as somebody wants it to be. */
export interface NewConnectionGroup extends ConnectionGroupDetails {
  passport?: Pick<Passport, 'id'>
}

interface ConnectionGroupDetails {
  name: string
  provider?: FederatedProvider
  /** One of `FederatedPassportMode`: everybody searches with the group's passport, or with one of their own. */
  passportPreference?: string
  /** Without one, or with null, all. */
  sourceGroup?: FederatedSourceGroup | null
  sources?: FederatedSource[]
  metadata?: object
  /** Everybody, without any. */
  audiences?: { id: string; name?: string }[]
}

export interface FederatedProvider {
  id: string
  name?: string
  /** One of `FederatedProviderKey`. */
  key?: string
  passportApplicationName?: string
}

export interface FederatedSourceGroup extends SourceGroup {
  name?: string
}
export interface FederatedSource extends Source {
  name?: string
}
