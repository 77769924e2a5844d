import { userAttribute } from './user-attribute'

/** The built-in ones come first, then those that somebody at Pellandry wanted to know. */
export const userAttributes = [
  userAttribute({ propertyName: 'firstname', displayName: 'First name', isBuiltIn: true, isRequired: true }),
  userAttribute({ propertyName: 'lastname', displayName: 'Last name', isBuiltIn: true, isRequired: true }),
  userAttribute({ propertyName: 'userName', displayName: 'User name', isBuiltIn: true }),
  userAttribute({ propertyName: 'department', displayName: 'Department', isBuiltIn: true }),
  userAttribute({ propertyName: 'jobTitle', displayName: 'Job title', isBuiltIn: true }),
  userAttribute({ propertyName: 'languages', displayName: 'Languages', icon: 'icon-content-language', order: 1 }),
  userAttribute({
    propertyName: 'firstDay',
    displayName: 'First day',
    description: 'As on the badge.',
    order: 2,
  }),
  userAttribute({
    propertyName: 'shoeSize',
    displayName: 'Shoe size',
    inputType: 'Integer',
    isVisible: false,
    order: 3,
  }),
]
