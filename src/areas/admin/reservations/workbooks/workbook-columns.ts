/**
 * What a workbook says of each place, in the order of its columns. Exports, samples and imports have the same headings, in
 * every language. The names of location and floor are there for people's eyes, and are never read.
 */
export const workbookColumns = [
  { key: 'id', label: 'Resource Id' },
  { key: 'name', label: 'Name' },
  { key: 'networkId', label: 'Location Id' },
  { key: 'networkName', label: 'Location' },
  { key: 'floorId', label: 'Floor Id' },
  { key: 'floorName', label: 'Floor' },
  { key: 'type', label: 'Type' },
  { key: 'subtype', label: 'Subtype' },
  { key: 'status', label: 'Status' },
  { key: 'capacity', label: 'Capacity' },
  { key: 'reservable', label: 'Reservable' },
  { key: 'calendarSource', label: 'Calendar Source' },
  { key: 'providerId', label: 'Provider Id' },
  { key: 'providerCalendarId', label: 'Provider Calendar Id' },
  { key: 'amenities', label: 'Amenities' },
  { key: 'description', label: 'Description' },
] as const

export type WorkbookColumn = (typeof workbookColumns)[number]['key']

/** A row as texts. What is missing or empty says nothing. */
export type PlaceCells = Readonly<Partial<Record<WorkbookColumn, string>>>

export const labelOfColumn = (column: string): string =>
  workbookColumns.find(({ key }) => key === column)?.label ?? column

export const writeAmenities = (facilities: readonly { type: string }[]): string =>
  facilities.map(({ type }) => type).join(', ')
