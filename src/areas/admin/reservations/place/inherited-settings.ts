import { inheritPeople } from '~/data/reservations/places/inherited-people'
import type { Resource } from '~/data/reservations/places/resource'
import { inheritRules } from '~/data/reservations/rules/rules-in-force'

/** What holds for a place because of the one that it is put into. */
export const inheritFrom = (parent: Resource): Partial<Resource> => ({
  inheritedReservationRules: inheritRules(parent),
  inheritedAccessControlPermissions: inheritPeople(parent, 'accessControl'),
  inheritedManagementPermissions: inheritPeople(parent, 'management'),
  inheritedOfficeHourConfiguration:
    parent.officeHourConfiguration?.type === 'Explicit'
      ? parent.officeHourConfiguration
      : parent.inheritedOfficeHourConfiguration,
  inheritedDefaultSensitivity: isInherited(parent.defaultSensitivity)
    ? parent.inheritedDefaultSensitivity
    : parent.defaultSensitivity,
})

/** The same of a place as it was read, for when it comes back to where it was. */
export const pickInherited = (place: Resource): Partial<Resource> => ({
  inheritedReservationRules: place.inheritedReservationRules,
  inheritedAccessControlPermissions: place.inheritedAccessControlPermissions,
  inheritedManagementPermissions: place.inheritedManagementPermissions,
  inheritedOfficeHourConfiguration: place.inheritedOfficeHourConfiguration,
  inheritedDefaultSensitivity: place.inheritedDefaultSensitivity,
})

export const isInherited = (setting: string | undefined): boolean => !setting || setting === 'Inherit'
