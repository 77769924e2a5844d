import { setting } from '../core/data'

declare module '../core/data' {
  interface Settings {
    release: { version: string }
  }
}

/** How old the server is. Clients offer only what it can do. */
export const release = setting('release', { version: '8.3.0' })
