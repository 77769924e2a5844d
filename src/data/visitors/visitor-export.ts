/*
 * Turns visitors into the lines of a spreadsheet and saves them. `toLines` first names a column
 * for each question across the whole list, then writes the fixed columns of each visitor followed
 * by the answers, which find their column by the question's id. The naming has to be finished
 * before the first line is written, or the same question could end up under different headings.
 */
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { type ExportRow, exportToExcel } from '~/platform/files/exports'
import { isRecord } from '~/platform/records'
import type { CustomAnswer, Visitor } from './visitor'

/** Saves a spreadsheet with a line for each visitor. */
export const exportVisitors = (visitors: readonly Visitor[], title = 'visitors'): Promise<void> =>
  exportToExcel(toLines(visitors), title)

/** With a column for each question that any of them has answered. */
export function toLines(visitors: readonly Visitor[]): ExportRow[] {
  const columns = nameColumns(visitors)
  const writeAnswers = ({ customFields }: Visitor) =>
    Object.fromEntries(customFields.map((answer) => [columns.get(answer.id), writeAnswer(answer)]))
  return visitors.map((visitor) => ({ ...writeVisitor(visitor), ...writeAnswers(visitor) }))
}

const writeVisitor = (visitor: Partial<Visitor>): ExportRow => ({
  'First Name': visitor.firstName,
  'Last Name': visitor.lastName,
  Email: visitor.email,
  'Created Date': visitor.createdAt,
  'Created By': visitor.createdBy,
  'Registration Status': visitor.preregistrationStatus,
  'Registration Status Updated Date': visitor.preregistrationStatusUpdatedAt,
  'Visitor Type': visitor.visitorType,
  'Updated Date': visitor.updatedAt,
  'Unregistered Email': visitor.visitorRegistrationStatus,
})

/** By the question's id. A question may be called like another, or like what is known of everybody: "Email (2)". */
function nameColumns(visitors: readonly Visitor[]): ReadonlyMap<string, string> {
  // `writeVisitor` sets its keys even for an empty visitor, so a heading added there is reserved
  // here too.
  const taken = new Set(Object.keys(writeVisitor({})))
  const columns = new Map<string, string>()
  for (const { id, displayName } of visitors.flatMap(({ customFields }) => customFields)) {
    // The first answer to a question names its column, even if a later one carries another
    // `displayName`.
    if (columns.has(id)) continue
    const name = displayName || id
    let column = name
    // With "Email" and "Email (2)" taken, the next question called "Email" becomes "Email (3)".
    for (let number = 2; taken.has(column); number++) column = `${name} (${number})`
    taken.add(column)
    columns.set(id, column)
  }
  return columns
}

function writeAnswer({ valueType, value }: CustomAnswer): unknown {
  if (valueType === ConsoleEnums.InputType.Address) {
    // Anything but a record gives an empty cell.
    const parts = isRecord(value) ? addressParts.map((part) => value[part]) : []
    return parts.filter(Boolean).join(', ')
  }
  return Array.isArray(value) ? value.join(', ') : value
}

const addressParts = ['addressLine1', 'addressLine2', 'city', 'state', 'zipcode', 'country']
