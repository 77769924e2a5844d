import { organisation, type Organisation } from '../organisation/organisation'
import { createTable, type Stored, type Table } from './table'

/** The lists of an organisation, by name, with what they hold. */
export type Records = {
  [
    Kind in keyof Organisation as Organisation[Kind] extends Stored[] ? Kind : never
  ]: Organisation[Kind] extends (infer Item extends Stored)[] ? Item : never
}

/** What an instance keeps: a table for each kind of record, and settings as they are. */
export type Data = Tables & Omit<Organisation, keyof Records>

export type Tables = { [Kind in keyof Records]: Table<Records[Kind]> }

/**
 * Copies the records, so that each instance changes its own. When only some are given, the other lists are empty;
 * settings are always there.
 */
export function openData(given: Partial<Organisation>): Data {
  const kept = Object.entries(organisation).map(([kind, pellandrys]) => {
    const records: unknown = Reflect.get(given, kind) ?? (Array.isArray(pellandrys) ? [] : pellandrys)
    return [kind, Array.isArray(records) ? createTable<Stored>(records) : structuredClone(records)]
  })
  return Object.fromEntries(kept) as Data
}

/** All tables, whatever they hold. */
export const tablesIn = (data: Data): Pick<Table<Stored>, 'find'>[] => Object.values<unknown>(data).filter(isTable)

const isTable = (kept: unknown): kept is Table<Stored> =>
  typeof kept === 'object' && kept !== null && 'find' in kept && typeof kept.find === 'function'
