import type { LoginConfigurationEnums } from '~/platform/enums/login-configuration-enums'
import type { ValueOf } from '~/platform/enums/value-of'

/** A part of the organisation with people, rights and contents of its own. */
export interface Account {
  id: string
  name: string
  /** Devices prove with it that they belong here. */
  apiKey?: string
}

export interface AccountRole {
  name: string
}

/** How an account's people sign in through an outside identity provider. */
export interface SsoConfiguration {
  authentication: ValueOf<typeof LoginConfigurationEnums.Sso>
  /** The server's word for how messages to the provider travel. Missing until somebody has named one. */
  bindingType?: string
  /** The provider's sign-in page. */
  url: string
  /** The provider's signing certificates. The first one counts. */
  idpCertificates: { idpCertificateValue: string }[]
  /** Whether people who sign in for the first time are added, and to which group. */
  jitConfiguration?: JitConfiguration
  /** What the provider has to know about this account. Only the server writes it. */
  serviceProviderMetadata?: { accountId: string; assertionUrl: string; loginUrl: string }
}

/** What the server finds in an identity provider's document. */
export interface IdentityProviderMetadata {
  url?: string
  signingCertificate?: string
  bindingType?: string
}

/** Whom the provider may bring in. With neither an attribute nor a value, everybody may come. */
export interface JitConfiguration {
  isEnabled: boolean
  attributeName?: string
  attributeValue?: string
  /** The provider's attributes that hold the names. */
  firstName?: string
  lastName?: string
  /** The group that newcomers join. */
  userGroupId?: string
}
