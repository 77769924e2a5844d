import type { CustomAttributeDefinition } from '~/data/users/user-attribute'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from './times'

/** What is kept about people. Every organisation has the built-in ones. */
export interface UserAttribute extends Stored, Omit<CustomAttributeDefinition, keyof Stored> {
  isBuiltIn: boolean
}

export const userAttributes: UserAttribute[] = [
  attribute('department', 'Department', true),
  attribute('jobTitle', 'Job title', true),
  attribute('languages', 'Languages', false),
]

function attribute(propertyName: string, displayName: string, isBuiltIn: boolean): UserAttribute {
  return {
    id: idOf(`attribute ${propertyName}`),
    propertyName,
    displayName,
    inputType: 'String',
    isRequired: false,
    isVisible: true,
    isRuleEngineCompatible: true,
    isBuiltIn,
    ...madeDaysAgo(900),
  }
}
