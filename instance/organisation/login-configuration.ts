import type { ServerLoginConfiguration } from '~/data/users/login-configuration'

/** The ways in which people may sign in, of which the demo's sign-in page needs none. */
export const loginConfiguration: Required<ServerLoginConfiguration> = {
  currentConfigurations: {
    isEnabled: true,
    loginOptions: [{ type: 'Email', displayName: 'E-mail', loginPrompt: 'Your Pellandry address' }],
    subdomain: 'pellandry',
  },
  availableOptions: [
    { type: 'Email', displayName: 'E-mail', isRequired: true },
    { type: 'PhoneNumber', displayName: 'Phone number' },
  ],
}
