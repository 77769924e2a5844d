import type { IntegrationSessionData } from '~/platform/hosts/integration-details'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    launches: Launch
  }
}

/**
 * How an outside product sends people here. Its id is the authorisation code in the address, such as
 * /console/?authorizationCode=book-a-room&integrationType=outlookplugin. It works again and again.
 */
export interface Launch extends Stored {
  session: IntegrationSessionData
  /** Whom the code signs in. Without anybody, it is for visitors. */
  personId?: string
  /** Why the server turns this code down. */
  refusal?: string | undefined
  /** It connects the account, so an owner has to sign in first. */
  isLinking?: boolean
}

export const launch = (id: string, session: Launch['session'], personId?: string): Launch => ({
  id,
  session,
  ...(personId && { personId }),
  ...madeDaysAgo(90),
})
