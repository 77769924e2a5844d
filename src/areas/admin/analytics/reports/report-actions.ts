import { modalHelper } from '~/data/dialogs/modal-helper'
import type { ReportScheduleListItem } from '~/data/reports/report'
import { reportEvents } from '~/data/reports/report-events'
import { generateAndDownloadReport } from '~/data/reports/report-files'
import { reportingApiService } from '~/data/reports/reporting-api-service'
import { modalService } from '~/platform/dialogs'
import { readFailure } from '~/platform/requests/failure-texts'
import { createOnce } from '~/platform/requests/lost-answers'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

export type ReportAction = 'edit' | 'copy' | 'download' | 'run' | 'delete'

/** Does with a saved report what somebody has chosen in its menu, and says how it went. */
export const reportActions: Readonly<Record<ReportAction, (report: ReportScheduleListItem) => unknown>> = {
  edit: (report) => openEditReportModal(report),
  copy: copyReport,
  download: ({ id, name }) => generateAndDownloadReport(id, name),
  async run(report) {
    const hasWorked = await tellOutcome(
      reportingApiService.runReport(report),
      t('REPORTS.RUN.DONE', 'The report was run successfully.'),
      t('REPORTS.RUN.FAILED', 'Failed to run the report. Please try again.'),
    )
    // Its row says so, too.
    if (!hasWorked) reportEvents.fireEvent('reports')
  },
  async delete({ id, name }) {
    const isSure = await modalService.confirm({
      title: t('REPORTS.DELETE.TITLE', 'Confirmation'),
      content: t('REPORTS.DELETE.TEXT', 'Confirm that you would like to delete the "{{name}}" report.', {
        name: escapeHtml(name),
      }),
      confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
      isDestructive: true,
    })
    if (!isSure) return
    await tellOutcome(
      reportingApiService.deleteReportSchedule(id),
      t('REPORTS.DELETE.DONE', 'The report is deleted.'),
      t('REPORTS.DELETE.FAILED', 'Error deleting the report.'),
    )
  },
}

/** For a new report without one. */
export const openEditReportModal = (model?: ReportScheduleListItem): Promise<unknown> =>
  modalService.ask({ component: 'anlEditReport', size: 'report-editor', resolve: { model } })

/** Asks for the name first. The copy is made by hand until somebody plans it: everybody would get two mails. */
async function copyReport(report: ReportScheduleListItem): Promise<void> {
  const name = await modalHelper
    .openRenameModal({
      name: '',
      options: {
        title: t('REPORTS.COPY.TITLE', 'Copy Report'),
        placeholder: t('REPORTS.COPY.PLACEHOLDER', 'Enter report name here'),
        maxLength: 100,
        callback: (typed) =>
          copyAs(report, typed.trim()).catch((failure: unknown) =>
            Promise.reject(
              readFailure(failure) ?? t('REPORTS.COPY.FAILED', 'Failed to copy the report. Please try again.'),
            ),
          ),
      },
    })
    .catch(() => undefined)
  if (name)
    notificationHelper.showSuccess(
      t('REPORTS.COPY.DONE', '{{name}} was copied successfully.', { name: escapeHtml(name) }),
    )
}

const copyOnce = createOnce(
  ({ id }: ReportScheduleListItem) => reportingApiService.copyReportSchedule(id),
  async ({ name }, isNew) => {
    const newest = await reportingApiService.getMyReportSchedules({ start: 0, limit: 20, sortBy: '-createdAt' })
    const found = newest.items.find((one) => one.name === name && isNew(one))
    return found && reportingApiService.getReportSchedule(found.id)
  },
)

async function copyAs(report: ReportScheduleListItem, name: string): Promise<void> {
  const { id, reportRequest } = await copyOnce(report)
  try {
    await reportingApiService.patchReportSchedule(id, { name, recurrence: null, reportRequest })
  } catch (failure) {
    // It would go on writing to people under its old name.
    await reportingApiService.deleteReportSchedule(id).catch(() => {})
    throw failure
  }
}
