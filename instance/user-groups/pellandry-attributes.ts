import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import type { UserAttribute } from './user-attribute'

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
