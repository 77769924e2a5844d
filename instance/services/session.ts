import type { UserSession } from '~/platform/session/session-service'
import { serviceSegments } from '~/platform/requests/service-segments'
import { defineService } from '../core/service'

/** Where people work at the moment, and in which language. */
export const service = defineService(serviceSegments.session, {
  operations: {
    'PUT /currentuser': ({ data, me, login, body }): { result: UserSession } => {
      const { currentNetworkId = login.networkId ?? me.homeNetworkId, currentLanguage = login.language ?? 'en' } =
        body<UserSession>()
      const { id, name } = data.locations.get(String(currentNetworkId))
      data.logins.change(login.id, { networkId: id, language: currentLanguage })
      return {
        result: {
          currentAccountId: data.account.id,
          currentAccountName: data.account.name,
          currentNetworkId: id,
          currentNetworkName: name,
          currentInstanceId: data.account.id,
          currentLanguage,
        },
      }
    },
  },
})
