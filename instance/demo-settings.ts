import type { Environment } from '~/platform/environment'

/** What the client's configuration says in the demo: outside services have stand-ins. */
export const demoSettings: Partial<Environment> = {
  scimUrl: '/scim',
  facebook: { graphUrl: '/demo/network/graph', sdkUrl: '/demo/network/sdk.js', version: 'v23.0' },
}
