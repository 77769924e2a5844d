import type { ReportColumn, ReportTemplate } from '~/data/reports/report'

export const listEnabled = (columns: readonly ReportColumn[]): string[] =>
  columns.filter(({ isEnabled }) => isEnabled).map(({ fieldName }) => fieldName)

/** The columns of a template as a report has chosen them: those first and in its order, all others behind. */
export function arrangeColumns({ columns }: Pick<ReportTemplate, 'columns'>, chosen: readonly string[] = []) {
  if (chosen.length === 0) return columns
  const rankOf = ({ fieldName }: ReportColumn) => {
    const rank = chosen.indexOf(fieldName)
    return rank < 0 ? chosen.length : rank
  }
  return columns
    .toSorted((one, other) => rankOf(one) - rankOf(other))
    .map(({ fieldName }) => ({ fieldName, isEnabled: chosen.includes(fieldName) }))
}
