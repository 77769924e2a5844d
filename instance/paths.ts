/**
 * Services answer under "/api/v3/". These are pages, or older than the API, and answer here. The development server
 * passes on to the instance what begins so.
 */
export const ownPaths = [
  '/api/v1/core',
  '/app',
  '/connect-banner',
  '/contents',
  '/demo',
  '/identity',
  '/library',
  '/scim',
  '/sharedchannel',
  '/tesmira',
]

export const isUnder = (address: string, path: string): boolean => address === path || address.startsWith(`${path}/`)
