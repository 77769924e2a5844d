import type { ReportTemplate } from '~/data/reports/report'
import { reportingApiService } from '~/data/reports/reporting-api-service'
import { modalService } from '~/platform/dialogs'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

export type TemplateAction = 'edit' | 'copy' | 'permissions' | 'enable' | 'disable' | 'delete'

/** Does with a template what somebody has chosen in its menu, and says how it went. */
export const templateActions: Readonly<Record<TemplateAction, (template: ReportTemplate) => Promise<unknown>>> = {
  edit: (template) =>
    openEditor(template, t('REPORTS.TEMPLATES.SAVED', 'You have successfully saved the report template.')),
  copy: (template) =>
    openEditor(
      { ...template, isCopy: true },
      t('REPORTS.TEMPLATES.COPIED', 'You have successfully copied the report template.'),
    ),
  permissions: (template) =>
    modalService.ask({
      component: 'anlReportTemplateAssignPermissionsModal',
      size: 'md',
      resolve: { model: { template } },
    }),
  enable: ({ id }) =>
    tellOutcome(
      reportingApiService.patchReportTemplate(id, { state: 'Visible' }),
      t('REPORTS.TEMPLATES.ENABLED', 'You have successfully enabled the report template.'),
      t('REPORTS.TEMPLATES.NOT_ENABLED', 'There was an error enabling the report template. Please try again.'),
    ),
  disable: ({ id }) =>
    tellOutcome(
      reportingApiService.patchReportTemplate(id, { state: 'Hidden' }),
      t('REPORTS.TEMPLATES.DISABLED', 'You have successfully disabled the report template.'),
      t('REPORTS.TEMPLATES.NOT_DISABLED', 'There was an error disabling the report template. Please try again.'),
    ),
  delete: (template) => deleteTemplates([template]),
}

async function openEditor(model: ReportTemplate & { isCopy?: boolean }, done: string): Promise<void> {
  const isSaved = await modalService.ask({
    component: 'anlEditReportTemplate',
    size: 'report-editor',
    resolve: { model },
  })
  if (isSaved) notificationHelper.showSuccess(done)
}

/** Asks first. Answers whether they are gone. */
export async function deleteTemplates(templates: readonly ReportTemplate[]): Promise<boolean> {
  const [first] = templates
  if (!first) return false
  const isSure = await modalService.confirm({
    title: t('REPORTS.TEMPLATES.DELETE_TITLE', 'Delete Confirmation'),
    content:
      templates.length > 1
        ? t('REPORTS.TEMPLATES.DELETE_MANY', 'You are about to delete {{number}} templates. Do you wish to proceed?', {
            number: templates.length,
          })
        : t(
            'REPORTS.TEMPLATES.DELETE_ONE',
            'You are about to delete the ‘{{name}}’ report template. Do you wish to proceed?',
            { name: escapeHtml(first.name) },
          ),
    confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
    isDestructive: true,
  })
  return (
    isSure &&
    tellOutcome(
      templates.length > 1
        ? reportingApiService.deleteReportTemplates(templates.map(({ id }) => id))
        : reportingApiService.deleteReportTemplate(first.id),
    )
  )
}
