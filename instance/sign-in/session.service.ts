/*
 * Moves a login to another account, network or language, and answers with the names that belong
 * there.
 */
import type { UserSession } from '~/platform/session/session-service'
import { accountOf, atWork } from '../core/accounts'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'

/** Where people work at the moment, and in which language. */
export const service = defineService({
  operations: {
    'PUT /currentuser': ({ data, me, login, body }): { result: UserSession } => {
      const {
        currentAccountId = accountOf(me, data).id,
        currentLanguage = login.language ?? 'en',
        ...wanted
      } = body<UserSession>()
      // Gives the person as they are in the wanted account, with the home network they have there.
      const there = atWork(data.people.get(me.id), { accountId: String(currentAccountId) })
      const account = accountOf(there, data)
      // Whoever has no part in the wanted account ends up in a different one, which shows in the
      // id.
      if (account.id !== String(currentAccountId)) throw new Refusal(403)
      const isMoving = account !== accountOf(me, data)
      // The network kept in the login belongs to the account being left, so it counts only for
      // those who stay. Whoever moves without naming a network starts at their home there.
      const { currentNetworkId = (!isMoving && login.networkId) || there.homeNetworkId } = wanted
      const { id, name } = data.locations.get(String(currentNetworkId))
      data.logins.change(login.id, { accountId: there.accountId, networkId: id, language: currentLanguage })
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
