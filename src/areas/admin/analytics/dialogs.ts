/*
 * Makes the analytics dialogs and the report files pane known to the platform, in types and at run
 * time. The merged interfaces say what each one takes and gives back; the register calls, which
 * run when this module is imported, say where its component is. Both sides use the same keys.
 */
import type { ReportColumn, ReportScheduleListItem, ReportTemplate } from '~/data/reports/report'
import type { reportFiles } from '~/data/reports/report-files'
import { registerDialogs } from '~/platform/dialogs'
import { registerPanes } from '~/platform/panes'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Changes a saved report, or makes one. */
    anlEditReport: { resolve: { model?: ReportScheduleListItem }; result: void }
    /** Which columns a report has, and in which order. */
    anlReportColumnsSettings: { resolve: { model: { columns: ReportColumn[] } }; result: ReportColumn[] }
    /**
     * Gives back true, where editing a report gives back nothing.
     */
    anlEditReportTemplate: { resolve: { model: ReportTemplate & { isCopy?: boolean } }; result: true }
    /** Who may use a template. */
    anlReportTemplateAssignPermissionsModal: { resolve: { model: { template: ReportTemplate } }; result: void }
  }
}

declare module '~/platform/panes' {
  interface Panes {
    /**
     * The import above is for types only, so naming the pane's type here doesn't load its data
     * module.
     */
    reportFilesPane: typeof reportFiles
  }
}

// Each entry is a function around import(), so a dialog's code is loaded when that function is
// called, not at registration.
registerDialogs({
  anlEditReport: () => import('./reports/edit-report'),
  anlEditReportTemplate: () => import('./templates/edit-report-template'),
  anlReportTemplateAssignPermissionsModal: () => import('./templates/assign-template-permissions'),
  anlReportColumnsSettings: () => import('./reports/report-columns-settings'),
})
registerPanes({ reportFilesPane: () => import('./reports/report-files-pane') })
