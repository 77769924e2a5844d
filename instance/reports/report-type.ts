import type { CriteriaSchemaEntry } from '~/data/reports/report'
import type { Person } from '../core/person'
import type { Data } from '../core/data'
import { clockAt, type Span } from '../core/clocks'
import { withLocationsAbove } from '../locations/location-tree'

/** A kind of report that a service offers. */
export interface ReportType {
  key: string
  serviceName: string
  criteriaSchema: CriteriaSchemaEntry[]
  /** All that it can have, in their order. */
  columns: string[]
  /** The lines of the workbook: what the author may see, and what fits. What isn't asked for leaves nothing out. */
  read(asked: Asked, author: Author): Line[]
}

/** On whose behalf a report is made. */
export interface Author {
  me: Person
  data: Data
}

export interface Asked {
  criteria: Readonly<Record<string, unknown>>
  period: Span
  isAt(locationId: string | undefined): boolean
  /** What a clock shows at a moment, where the report is at home. */
  write(moment: string | undefined): string | undefined
}

/** Values by the names of their columns. */
export type Line = Record<string, string | number | undefined>

export const periodEntry: CriteriaSchemaEntry = {
  name: 'period',
  displayName: 'Which days',
  type: 'DateRange',
  validation: { isRequired: true },
  options: {
    customSourceValues: ['lastweek', 'lastmonth', 'last30day', 'currentweek', 'nextweek'].map((value) => ({ value })),
  },
}

export const locationEntry: CriteriaSchemaEntry = {
  name: 'location',
  displayName: 'Where',
  placeholder: 'Everywhere',
  type: 'Dropdown',
  options: { source: 'Location' },
}

/** With all that lies below it. */
export const isBelow =
  (chosen: unknown, data: Data) =>
  (locationId = ''): boolean =>
    !chosen || withLocationsAbove(locationId, data).includes(String(chosen)) || locationId === chosen

/** "2026-05-04 08:30", which any program sorts. */
export const writeClock = (moment: string | undefined, zone: string): string | undefined =>
  moment && clockAt(Date.parse(moment), zone).toString().slice(0, 16).replace('T', ' ')
