import type { CustomAttributeDefinition } from '~/data/users/user-attribute'
import type { Data } from '../core/data'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    userAttributes: UserAttribute
  }
}

/** What is kept about people. Every organisation has the built-in ones. */
export interface UserAttribute extends Stored, Omit<CustomAttributeDefinition, keyof Stored> {
  isBuiltIn: boolean
}

/** Something that this organisation wants to know of people, unless it's said to be built in. */
export const userAttribute = (
  details: Pick<UserAttribute, 'propertyName' | 'displayName'> & Partial<UserAttribute>,
): UserAttribute => ({
  id: idOf(`attribute ${details.propertyName}`),
  inputType: 'String',
  isRequired: false,
  isVisible: true,
  isRuleEngineCompatible: true,
  isBuiltIn: false,
  ...madeDaysAgo(900),
  ...details,
})

/** Those of the organisation, in the order that somebody has given them. */
export const ownAttributes = (data: Data): UserAttribute[] =>
  data.userAttributes
    .all()
    .filter(({ isBuiltIn }) => !isBuiltIn)
    .toSorted((one, other) => (one.order ?? Infinity) - (other.order ?? Infinity))
