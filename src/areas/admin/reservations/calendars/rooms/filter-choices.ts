import type { ProviderFilter } from '~/data/reservations/outside-calendars/reservation-provider'
import type { FieldOption } from '~/kit/fields/field-option'
import { t } from '~/platform/texts/texts'

type Property = ProviderFilter['propertyName']
type Operator = ProviderFilter['operator']

const operatorsOf: Readonly<Record<Property, readonly Operator[]>> = {
  roomId: ['Equals', 'NotEquals'],
  roomName: ['Contains', 'NotContains'],
  roomEmail: ['Contains', 'NotContains', 'Equals', 'NotEquals'],
  facilities: ['Contains', 'NotContains', 'Equals', 'NotEquals'],
}

export const listProperties = (): FieldOption<Property>[] => [
  { value: 'roomId', label: t('RESERVATIONS.CALENDARS.PROPERTY_ROOM', 'Resource') },
  { value: 'roomName', label: t('RESERVATIONS.CALENDARS.PROPERTY_NAME', 'Name') },
  { value: 'roomEmail', label: t('RESERVATIONS.CALENDARS.PROPERTY_EMAIL', 'Email') },
  { value: 'facilities', label: t('RESERVATIONS.CALENDARS.PROPERTY_AMENITIES', 'Amenities') },
]

/** What can be asked of this property. */
export function listOperators(property: Property): FieldOption<Operator>[] {
  const names: Record<Operator, string> = {
    Equals: t('RESERVATIONS.CALENDARS.EQUALS', 'is one of'),
    NotEquals: t('RESERVATIONS.CALENDARS.NOT_EQUALS', 'is none of'),
    Contains: t('RESERVATIONS.CALENDARS.CONTAINS', 'contains'),
    NotContains: t('RESERVATIONS.CALENDARS.NOT_CONTAINS', 'excludes'),
  }
  return operatorsOf[property].map((value) => ({ value, label: names[value] }))
}

export const createFilter = (propertyName: Property = 'roomId', earlier?: Operator): ProviderFilter => {
  const [first = 'Equals'] = operatorsOf[propertyName]
  const operator = earlier && operatorsOf[propertyName].includes(earlier) ? earlier : first
  return { propertyName, operator, values: [] }
}

/** A filter in few words: "Name contains 'North', 'South'". */
export function getFilterLabel({ propertyName, operator, values: texts }: ProviderFilter): string {
  const isRoom = propertyName === 'roomId'
  const values = isRoom
    ? t('RESERVATIONS.CALENDARS.RESOURCE_COUNT', '{{count | one: # resource | other: # resources}}', {
        count: texts.length,
      })
    : texts.map((text) => `'${text}'`).join(', ')
  const property = listProperties().find(({ value }) => value === propertyName)?.label ?? propertyName
  const isFacility = propertyName === 'facilities'
  switch (operator) {
    case 'Equals':
      return t('RESERVATIONS.CALENDARS.FILTER_EQUALS', '{{property}} = {{values}}', { property, values })
    case 'NotEquals':
      return t('RESERVATIONS.CALENDARS.FILTER_NOT_EQUALS', '{{property}} != {{values}}', { property, values })
    case 'Contains':
      return isFacility
        ? t('RESERVATIONS.CALENDARS.FILTER_AMENITIES', 'Contains amenities {{values}}', { values })
        : t('RESERVATIONS.CALENDARS.FILTER_CONTAINS', '{{property}} contains {{values}}', { property, values })
    case 'NotContains':
      return isFacility
        ? t('RESERVATIONS.CALENDARS.FILTER_NO_AMENITIES', 'Exclude amenities {{values}}', { values })
        : t('RESERVATIONS.CALENDARS.FILTER_EXCLUDES', '{{property}} excludes {{values}}', { property, values })
  }
}
