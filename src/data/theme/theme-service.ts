import { deepCopy } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import { sessionService } from '~/platform/session/session-service'
import type { AccountTheme } from './theme'

type Id = string | number

/** Of one account, since the page loads anew when somebody goes to another. */
let known: AccountTheme | undefined

export const themeService = {
  /** The theme of the account that somebody works in. It is asked for once; each caller gets a copy. */
  getAccountTheme: async (accountId: Id | undefined = sessionService.getUserSession().currentAccountId) =>
    known ? deepCopy(known) : themeService.refreshAccountTheme(accountId),

  async refreshAccountTheme(accountId: Id | undefined): Promise<AccountTheme> {
    if (!accountId) throw new Error('Account Id not exists')
    const theme = await sendHttpRequest<Partial<AccountTheme>>({
      url: address`${configurationService.getThemeUrl()}/accounts/${accountId}`,
    })
    known = mapTheme(theme)
    return deepCopy(known)
  },
}

const mapTheme = ({ portal = {}, console = {} }: Partial<AccountTheme>): AccountTheme => ({ portal, console })
