import { randomUUID } from 'node:crypto'
import { setting } from '../core/data'

declare module '../core/data' {
  interface Settings {
    /** How an identity provider adds people. */
    scim: { isEnabled: boolean; token: string }
  }
}

export const newScimToken = (): string => randomUUID().replaceAll('-', '')

export const scim = setting('scim', { isEnabled: false, token: newScimToken() })
