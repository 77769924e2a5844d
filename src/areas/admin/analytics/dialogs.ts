import type { ReportColumn, ReportScheduleListItem, ReportTemplate } from '~/data/reports/report'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Changes a saved report, or makes one. */
    anlEditReport: { resolve: { model?: ReportScheduleListItem }; result: void }
    /** Which columns a report has, and in which order. */
    anlReportColumnsSettings: { resolve: { model: { columns: ReportColumn[] } }; result: ReportColumn[] }
    anlEditReportTemplate: { resolve: { model: ReportTemplate & { isCopy?: boolean } }; result: void }
    /** Who may use a template. */
    anlReportTemplateAssignPermissionsModal: { resolve: { model: { template: ReportTemplate } }; result: void }
  }
}

registerDialogs({})
