import type { Data } from '../core/data'
import type { Stored, Table } from '../core/table'

/** Kinds of records that belong to a location, with the field that says to which. */
const placedKinds = [
  ['locations', 'parentId'],
  ['people', 'homeNetworkId'],
  ['userGroups', 'networkId'],
  ['devices', 'networkId'],
  ['deviceGroups', 'networkId'],
  ['channels', 'networkId'],
  ['channelGroups', 'networkId'],
  ['floors', 'locationId'],
  ['places', 'locationId'],
] as const

type Kind = (typeof placedKinds)[number][0]

interface Belonging {
  kind: Kind
  moveTo(locationId: string): void
}

/** What belongs to a location itself, not to one below it. */
export const belongingsOf = (locationId: string, data: Data): Belonging[] =>
  placedKinds.flatMap(([kind, field]) => {
    const table: Table<Stored> = data[kind]
    return table
      .all()
      .filter((record) => Reflect.get(record, field) === locationId)
      .map(({ id }) => ({ kind, moveTo: (to) => void table.change(id, { [field]: to }) }))
  })
