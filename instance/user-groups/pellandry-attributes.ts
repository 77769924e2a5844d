import { userAttribute } from './user-attribute'

export const userAttributes = [
  userAttribute({ propertyName: 'department', displayName: 'Department', isBuiltIn: true }),
  userAttribute({ propertyName: 'jobTitle', displayName: 'Job title', isBuiltIn: true }),
  userAttribute({ propertyName: 'languages', displayName: 'Languages' }),
]
