import type { SsoConfiguration } from '~/data/accounts/account'

/** People choose themselves on the sign-in page, until somebody names an identity provider. */
export const singleSignOn: SsoConfiguration = {
  authentication: 'Off',
  bindingType: 'HTTP-Redirect',
  url: '',
  idpCertificates: [],
  jitConfiguration: { isEnabled: false },
}
