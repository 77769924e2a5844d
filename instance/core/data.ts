import type { Account } from './accounts'
import type { Login } from './logins'
import type { Person } from '../core/person'
import { createTable, type Stored, type Table } from './table'

/**
 * The kinds of records that an instance keeps, by the name of their table. Whoever has one adds it:
 * declare module '../core/data' { interface Records { posts: Post } }
 */
export interface Records {
  /** The organisation's own comes first. */
  accounts: Account
  logins: Login
  people: Person
}

/** What an organisation settles once. Whoever has such a record adds it in the same way, and declares it with `setting`. */
export interface Settings {}

/** What an instance begins with. A table that isn't named is empty, and a setting is as usual. */
export type Organisation = { [Kind in keyof Records]?: Records[Kind][] } & Partial<Settings>

export type Tables = { readonly [Kind in keyof Records]: Table<Records[Kind]> }

/** What an instance keeps: data.posts.all() */
export type Data = Tables & { readonly settings: Partial<Settings> }

/** Copies everything, so that each instance changes its own. Other tables open when somebody first asks for them. */
export function openData(organisation: Organisation): Data {
  const given = Object.entries<object>(structuredClone(organisation))
  const lists = given.filter((entry): entry is [string, Stored[]] => Array.isArray(entry[1]))
  const settings = Object.fromEntries(given.filter(([, value]) => !Array.isArray(value)))
  const tables = Object.fromEntries(lists.map(([kind, records]) => [kind, createTable(records)]))
  return new Proxy<object>(tables, {
    get(_, kind) {
      if (kind === 'settings') return settings
      return typeof kind === 'string' ? (tables[kind] ??= createTable([])) : undefined
    },
  }) as Data
}

/** All tables that are open, whatever they hold. */
export function tablesIn(data: Data): Pick<Table<Stored>, 'all' | 'find' | 'remember'>[] {
  const { settings: _, ...tables } = data
  return Object.values(tables)
}

/**
 * Declares a setting, with what holds until somebody changes it:
 * export const loginConfiguration = setting('loginConfiguration', { … })
 * `loginConfiguration(data)` is then the record of an instance, to be read and changed in place.
 */
export const setting =
  <Name extends keyof Settings>(name: Name, usual: Settings[Name]) =>
  ({ settings }: Pick<Data, 'settings'>): Settings[Name] =>
    (settings[name] ??= structuredClone(usual))
