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
export function findFitting(people: Person[], rules: readonly UserGroupRule[], data: Data): Person[] {
  const tests = rules.map((rule) => testFor(rule, data))
  return tests.length === 0 ? [] : people.filter((person) => tests.every((fits) => fits(person)))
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
    const isNear = isAtOrBelow(networkId, data)
    const near = data.people
      .all()
      .filter((person) => isOfSameAccount(person, { accountId }) && isNear(person.homeNetworkId))
    for (const person of findFitting(near, rules, data)) {
      groupsOf.set(person.id, [...(groupsOf.get(person.id) ?? []), id])
    }
  }
  return groupsOf
})

const members = derive(['locations', 'people', 'userGroups', 'userAttributes'], (data) =>
  groupBy(data.people.all(), (person) => groupIdsOf(person, data)),
)

/** A group of no location is for all. */
function isAtOrBelow(locationId: string, data: Data): (id: string) => boolean {
  const inside = data.locations.all().filter(({ id }) => withAllAbove(id, data.locations).includes(locationId))
  const ids = new Set(inside.map(({ id }) => id))
  return (id) => ids.size === 0 || ids.has(id)
}

/** A rule about what the organisation no longer keeps names nobody. */
function testFor({ property, operator, values }: UserGroupRule, data: Data): (person: Person) => boolean {
  const attribute = data.userAttributes.all().find(({ propertyName }) => isSame(propertyName, property))
  const field = builtInFields.find((name) => isSame(name, property))
  if (!attribute) return () => false
  const wanted = values.map((value) => value.toLowerCase())
  const { Equal, NotEqual, Contain, NotContain } = RAZEnums.UserAttributeRuleOperator
  return (person) => {
    const known = attribute.isBuiltIn ? [(field && person[field]) ?? ''] : person.attributes[attribute.propertyName]
    const own = (known ?? []).map((value) => value.toLowerCase())
    const isEqual = () => wanted.some((value) => own.includes(value))
    const isContained = () => wanted.some((value) => own.some((text) => text.includes(value)))
    if (operator === Equal) return isEqual()
    if (operator === NotEqual) return !isEqual()
    if (operator === Contain) return isContained()
    if (operator === NotContain) return !isContained()
    return own.some((text) => wanted.some((pattern) => new RegExp(pattern, 'i').test(text)))
  }
}

const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase()
