import type { AnalyticsQueryCriteria, InsightEvents } from '~/data/insights/insight-query'
import { insightsClient } from '~/data/insights/insights-client'
import { exportCsv, exportJson, type ExportRow, exportXlsx } from '~/platform/files/exports'
import { isRecord } from '~/platform/records'
import { type AnalyticsColumn, toReaderRow } from './event-columns'

export type AnalyticsExportFormat = 'CSV' | 'XLSX' | 'JSON'

const pageLength = 100

/** Saves all events as a file, and answers how many there were. Without any, there is none. */
export async function runAnalyticsExport(
  { columns, ...events }: InsightEvents & { columns: readonly AnalyticsColumn[] },
  criteria: AnalyticsQueryCriteria,
  format: AnalyticsExportFormat,
): Promise<number> {
  const rows: ExportRow[] = []
  for (let length = pageLength; length === pageLength;) {
    const { items } = await insightsClient.getEvents(events, criteria, { start: rows.length, limit: pageLength })
    rows.push(...items.map((event) => toReaderRow(event, columns)))
    length = items.length
  }
  if (rows.length > 0) await save(rows, format)
  return rows.length
}

function save(rows: ExportRow[], format: AnalyticsExportFormat): Promise<void> {
  return new Promise((resolve, reject) => {
    const fail = (message: string) => reject(new Error(message))
    const done = () => resolve()
    if (format === 'JSON') exportJson(rows, fail, done)
    else if (format === 'CSV') exportCsv(rows.map(flatten), fail, done)
    else exportXlsx(rows.map(flatten), fail, done).catch(reject)
  })
}

/** What lies in a record or a list gets a column of its own, such as "user.name" and "feedIds.0". */
export const flatten = (row: ExportRow): ExportRow =>
  Object.fromEntries(
    Object.entries(row).flatMap(([name, value]): [string, unknown][] =>
      isRecord(value) || Array.isArray(value)
        ? Object.entries(flatten({ ...value })).map(([inner, one]) => [`${name}.${inner}`, one])
        : [[name, value]],
    ),
  )
