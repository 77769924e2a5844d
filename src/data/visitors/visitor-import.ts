import { libraryUploads } from '~/data/library/library-uploads'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { exportToExcel } from '~/platform/files/exports'
import { excelToJson } from '~/platform/files/imports'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { notificationHelper } from '~/platform/toasts'
import { eaVisitorsTypesHelper } from './ea-visitors-types-helper'
import type { InviteAttendee } from './invite-attendee'

export interface VisitorImport {
  /** False for a file that holds no visitors, or holds them in other columns than the template's. */
  isValid: boolean
  visitors: InviteAttendee[]
}

/** A line of the spreadsheet, by its headings. Cells may also hold numbers and dates. */
type Line = Readonly<Record<string, unknown>>

const templateName = 'visitorsImportTemplate_v1'

/** Lists of people who are to be invited, as spreadsheets. */
export const visitorImport = {
  /** The phone app can't read them. */
  checkIfImportEnabled: (): boolean => !mobileAppHelper.isApp(),

  /** A line for each type of visitor, to copy and fill in. */
  generateImportTemplate: (): Promise<void> =>
    exportToExcel(
      eaVisitorsTypesHelper
        .getVisitorTypes()
        .map(({ label }) => ({ Email: '', FirstName: '', LastName: '', VisitorType: label })),
      templateName,
    ),

  /** What a tap on an error leads to. Some are the drawer's own. */
  async handleErrorAction(action: ValueOf<typeof VisitorsEnums.ErrorActions> | undefined): Promise<void> {
    if (action === VisitorsEnums.ErrorActions.DownloadTemplate) await visitorImport.generateImportTemplate()
  },

  /** Nothing when no file was chosen. Rejects, after saying so, when it is of another kind. */
  async openImportFileBrowser(): Promise<VisitorImport | undefined> {
    const files = await libraryUploads
      .openFileBrowser({ acceptedExt: ['.xlsx'], singleFile: true, strictExtCheck: true })
      .catch((error: unknown) => {
        notificationHelper.showError(typeof error === 'string' ? escapeHtml(error) : undefined)
        throw error
      })
    const [file] = files
    if (!file) {
      notificationHelper.showError(
        t('EMPLOYEEAPP.VISITORS.LABELS.NO_FILE_SELECTED', 'No files are selected. Please select a file.'),
      )
      return undefined
    }
    const lines = await excelToJson(file, { defval: '' }).catch(() => [])
    return visitorImport.processVisitorImport(lines)
  },

  processVisitorImport(lines: readonly Line[]): VisitorImport {
    const visitors = visitorImport.isVisitorImportDataValid(lines) ? visitorImport.mapVisitorsData(lines) : []
    // Lines of the template that nobody has filled in have a type and nothing else.
    const people = visitors.filter(({ user, firstName, lastName }) => user?.email || firstName || lastName)
    return { isValid: people.length > 0, visitors: people }
  },

  isVisitorImportDataValid: ([first]: readonly Line[]): boolean =>
    first !== undefined &&
    VisitorsEnums.VisitorImportFields.every((name) => first[name] !== undefined && first[name] !== null),

  mapVisitorsData: (lines: readonly Line[]): InviteAttendee[] =>
    lines.map((line) => {
      const email = readCell(line.Email)
      return {
        user: email ? { email } : undefined,
        firstName: readCell(line.FirstName),
        lastName: readCell(line.LastName),
        visitorType: visitorImport.getVisitorType(readCell(line.VisitorType)),
      }
    }),

  getVisitorType: (label: string | undefined): string | undefined =>
    label === undefined ? undefined : eaVisitorsTypesHelper.getVisitorTypeFromLabel(label),
}

/** Stands in the invitation when a file isn't made like the template, and leads to it. */
export const describeImportError = () => ({
  message: t(
    'EMPLOYEEAPP.VISITORS.LABELS.VISITOR_IMPORT_FILE_ERROR',
    'This file isn’t made like our template. Fill in the template and import it again.',
  ),
  icon: 'icon-warning',
  allowClose: true,
  action: VisitorsEnums.ErrorActions.DownloadTemplate,
})

/** Names such as "April" or "007" become dates and numbers in spreadsheets. */
function readCell(cell: unknown): string {
  if (cell instanceof Date) return datetime(cell, 'll')
  return typeof cell === 'string' || typeof cell === 'number' ? String(cell).trim() : ''
}
