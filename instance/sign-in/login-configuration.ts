import { setting } from '../core/data'
import type { ServerLoginConfiguration } from '~/data/users/login-configuration'

declare module '../core/data' {
  interface Settings {
    /** By what people may say who they are. The sign-in page has a field for that. */
    loginConfiguration: Required<ServerLoginConfiguration>
  }
}

export const loginConfiguration = setting('loginConfiguration', {
  currentConfigurations: {
    isEnabled: true,
    loginOptions: [{ type: 'Email', displayName: 'E-mail', loginPrompt: 'Your Pellandry address' }],
    subdomain: 'pellandry',
  },
  availableOptions: [
    { type: 'Email', displayName: 'E-mail', isRequired: true },
    { type: 'PhoneNumber', displayName: 'Phone number' },
    { type: 'UserName', displayName: 'User name' },
  ],
})
