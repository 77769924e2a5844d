import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'

export const setupService = {
  /**
   * Gives the account that somebody works in its colour and logo, everywhere.
   * @deprecated Use `updateAccountTheme` of `themeService`, which keeps the rest.
   */
  async updateBranding(accountId: string | undefined, accentColor: string, companyLogo: unknown): Promise<void> {
    if (!accountId) throw new Error('Account Id not exists')
    await sendHttpRequest({
      url: address`${configurationService.getThemeUrl()}/global/accounts/me`,
      method: 'POST',
      data: { accentColor, companyLogo },
    })
  },
}
