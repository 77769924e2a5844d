import type { CustomAttributeDefinition } from '~/data/users/user-attribute'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    userAttributes: UserAttribute
  }
}

/** What is kept about people. Every organisation has the built-in ones. */
export interface UserAttribute extends Stored, Omit<CustomAttributeDefinition, keyof Stored> {
  isBuiltIn: boolean
}
