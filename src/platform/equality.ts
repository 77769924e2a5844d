import { isValidElement } from 'react'

/** Whether two values say the same: lists, records, dates and React elements by what is in them. */
export function isDeepEqual(one: unknown, other: unknown): boolean {
  if (one === other) return true
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) return false
  if (Array.isArray(one) || Array.isArray(other)) {
    return Array.isArray(one) && Array.isArray(other) && areArraysDeepEqual(one, other)
  }
  if (one instanceof Date || other instanceof Date) {
    return one instanceof Date && other instanceof Date && one.getTime() === other.getTime()
  }
  if (isValidElement(one) || isValidElement(other)) {
    // An element's other members lead to the components around it, in rings.
    return (
      isValidElement(one) &&
      isValidElement(other) &&
      one.type === other.type &&
      one.key === other.key &&
      areRecordsEqual(one.props, other.props)
    )
  }
  return areRecordsEqual(one, other)
}

export function areArraysDeepEqual(one: readonly unknown[], other: readonly unknown[]): boolean {
  return one.length === other.length && one.every((item, index) => isDeepEqual(item, other[index]))
}

function areRecordsEqual(one: unknown, other: unknown): boolean {
  const [members, others] = [new Map(Object.entries(one ?? {})), new Map(Object.entries(other ?? {}))]
  return (
    members.size === others.size &&
    [...members].every(([name, value]) => others.has(name) && isDeepEqual(value, others.get(name)))
  )
}
