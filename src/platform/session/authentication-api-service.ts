import { address } from '~/platform/requests/address'
import { RequestFailure, sendDirectly } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'

export const authenticationApiService = {
  /**
   * Ends a login on the server, which says where its sign-in pages are. Rejects with a `RequestFailure` when the server
   * refuses, also because the login has ended already.
   */
  async logOut(token: string | undefined): Promise<{ redirectUrl?: string }> {
    const response = await sendDirectly<{ redirectUrl?: string }>({
      url: address`${configurationService.getAuthenticationUrl()}/logout`,
      method: 'POST',
      headers: { token: token ?? '' },
    })
    if (response.status !== 200) throw new RequestFailure(response, 'Response status not 200')
    return response.data
  },
}
