import { readQuery } from '~/platform/router/page-address'
import { doubleBytes, tabRecord } from '~/platform/storage/tab-record'

/** Which outside program opened the client, and what for. */
export interface IntegrationDetails {
  sessionData?: IntegrationSessionData
  /** Proves to the server which integration asks. */
  sessionToken?: string
  canUnlinkCurrentUser?: boolean
}

/** As the server writes it. Types and actions may be newer than this client, so they are any text. */
export interface IntegrationSessionData {
  /** See `DTOType.BuiltInIntegrationType`. */
  type?: string
  /** See `DTOType.BuiltInIntegrationAction`. */
  action?: string
  integration_id?: string
  reference_user_id?: string
  /** Where people go once everything is set up. */
  success_redirect_url?: string
  visitorId?: string
  invitationEventId?: string
}

export const integrationDetails = tabRecord<IntegrationDetails>('builtInIntegrationDetails', doubleBytes)

/** The type that the page's address names, itself or in the address that a sign-in leads back to. */
export function getTypeInAddress(): string | undefined {
  const { integrationtype: type, returnurl: returnAddress } = readQuery()
  return type || readQuery(returnAddress ?? '').integrationtype || undefined
}
