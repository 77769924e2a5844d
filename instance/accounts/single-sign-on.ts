import { setting } from '../core/data'
import type { SsoConfiguration } from '~/data/accounts/account'

declare module '../core/data' {
  interface Settings {
    /** People choose themselves on the sign-in page, until somebody names an identity provider. */
    singleSignOn: SsoConfiguration
  }
}

export const singleSignOn = setting('singleSignOn', {
  authentication: 'Off',
  url: '',
  idpCertificates: [],
  jitConfiguration: { isEnabled: false },
})
