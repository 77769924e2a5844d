/*
 * Keeps in the login where somebody works and in which language, and answers with the matching
 * names.
 */
import type { UserSession } from '~/platform/session/session-service'
import { serviceSegments } from '~/platform/requests/service-segments'
import { accountOf } from '../core/accounts'
import { defineService } from '../core/service'

/** Where people work at the moment, and in which language. */
export const service = defineService(serviceSegments.session, {
  operations: {
    'PUT /currentuser': ({ data, me, login, body }): { result: UserSession } => {
      // What the body leaves undefined comes from the login, then from the home network or 'en'.
      // The result is written back whole, so sending a language alone doesn't lose the network.
      const { currentNetworkId = login.networkId ?? me.homeNetworkId, currentLanguage = login.language ?? 'en' } =
        body<UserSession>()
      const account = accountOf(me, data)
      // The name in the answer comes from this record, not from the client.
      const { id, name } = data.locations.get(String(currentNetworkId))
      data.logins.change(login.id, { networkId: id, language: currentLanguage })
      return {
        result: {
          currentAccountId: account.id,
          currentAccountName: account.name,
          currentNetworkId: id,
          currentNetworkName: name,
          currentInstanceId: account.id,
          currentLanguage,
        },
      }
    },
  },
})
