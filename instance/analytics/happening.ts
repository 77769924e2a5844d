import type { Data } from '../core/data'
import type { Stored } from '../core/table'

/**
 * Something that happened, as figures count it. Records tell of most: a subject says which in its `happenings.ts`, which
 * nothing lists.
 */
export interface Happening extends Pick<Stored, 'id' | 'accountId'> {
  name: string
  timestamp: string
  /** "connect" for what clients tell. */
  origin?: string
  personId?: string
  /** Where it happened, for those who administer only some locations. */
  locationId?: string
  /** What else is known: see `fieldOf`. */
  fields: Readonly<Record<string, unknown>>
}

export type ReadHappenings = (data: Data) => Happening[]

/** Makes one of what happened, with its fields under the names that clients have for them. */
export const happening = ({ fields, ...details }: Happening): Happening => ({
  ...details,
  fields: { sourceId: details.personId, userId: details.personId, ...fields },
})

/** What a field holds. Clients write its name as they like. */
export function fieldOf({ fields }: Happening, fieldName: string): unknown {
  const wanted = inSmall(fieldName)
  for (const name in fields) if (inSmall(name) === wanted) return fields[name]
  return undefined
}

const smallNames = new Map<string, string>()

/** Asked for each of thousands of events. */
function inSmall(name: string): string {
  const known = smallNames.get(name) ?? name.toLowerCase()
  smallNames.set(name, known)
  return known
}
