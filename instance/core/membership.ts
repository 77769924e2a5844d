import type { UserGroupRule } from '~/data/users/user-attribute'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from './accounts'
import { withAllAbove } from './ancestors'
import type { Data } from './data'
import { derive, groupBy } from './derive'
import type { Person } from './person'

/** The groups that somebody was put into, and those whose rules choose them. */
export function groupIdsOf({ id, groupIds }: Pick<Person, 'id' | 'groupIds'>, data: Data): string[] {
  const chosen = chosenBy(data).get(id)
  return chosen ? [...new Set([...groupIds, ...chosen])] : groupIds
}

/** Whether a group's rules have chosen somebody, who can't leave it then. */
export const isChosen = (personId: string, groupId: string, data: Data): boolean =>
  chosenBy(data).get(personId)?.includes(groupId) === true

export const membersOf = (groupId: string, data: Data): Person[] => members(data).get(groupId) ?? []

/** Whom all of these rules name. Without any, nobody. */
export const findFitting = (people: Person[], rules: readonly UserGroupRule[], data: Data): Person[] =>
  rules.length === 0 ? [] : people.filter((person) => rules.every((rule) => fits(person, rule, data)))

/** What is known about somebody under an attribute's key. What the organisation no longer keeps is nothing. */
export function valuesOf(person: Person, key: string, data: Data): string[] {
  const attribute = data.userAttributes.all().find(({ propertyName }) => isSame(propertyName, key))
  if (!attribute) return []
  if (!attribute.isBuiltIn) return person.attributes[attribute.propertyName] ?? []
  const field = builtInFields.find((name) => isSame(name, key))
  const value = field && person[field]
  return value ? [value] : []
}

const builtInFields = [
  'firstName',
  'lastName',
  'userName',
  'email',
  'phoneNumber',
  'department',
  'jobTitle',
] as const satisfies (keyof Person)[]

/** The groups of each person whom rules have chosen, among those at the group's location and below it. */
const chosenBy = derive(['locations', 'people', 'userGroups', 'userAttributes'], (data) => {
  const groupsOf = new Map<string, string[]>()
  for (const { id, rules = [], accountId, networkId } of data.userGroups.all()) {
    if (rules.length === 0) continue
    const near = data.people
      .all()
      .filter((person) => isOfSameAccount(person, { accountId }) && isAt(person, networkId, data))
    for (const person of findFitting(near, rules, data)) {
      groupsOf.set(person.id, [...(groupsOf.get(person.id) ?? []), id])
    }
  }
  return groupsOf
})

const members = derive(['locations', 'people', 'userGroups', 'userAttributes'], (data) =>
  groupBy(data.people.all(), (person) => groupIdsOf(person, data)),
)

/** Whoever works there or below. A group of no location is for all. */
const isAt = ({ homeNetworkId }: Person, locationId: string, data: Data): boolean =>
  !data.locations.find(locationId) || withAllAbove(homeNetworkId, data.locations).includes(locationId)

const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase()

function fits(person: Person, { property, operator, values }: UserGroupRule, data: Data): boolean {
  const isKept = data.userAttributes.all().some(({ propertyName }) => isSame(propertyName, property))
  if (!isKept) return false
  const own = valuesOf(person, property, data).map((value) => value.toLowerCase())
  const wanted = values.map((value) => value.toLowerCase())
  const { Equal, NotEqual, Contain, NotContain } = RAZEnums.UserAttributeRuleOperator
  const isEqual = wanted.some((value) => own.includes(value))
  const isContained = wanted.some((value) => own.some((text) => text.includes(value)))
  if (operator === Equal) return isEqual
  if (operator === NotEqual) return !isEqual
  if (operator === Contain) return isContained
  if (operator === NotContain) return !isContained
  return own.some((text) => wanted.some((pattern) => new RegExp(pattern, 'i').test(text)))
}
