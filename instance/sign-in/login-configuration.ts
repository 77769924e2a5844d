import { setting } from '../core/data'
import type { ServerLoginConfiguration } from '~/data/users/login-configuration'

declare module '../core/data' {
  interface Settings {
    /** The ways in which people may sign in, of which the demo's sign-in page needs none. */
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
