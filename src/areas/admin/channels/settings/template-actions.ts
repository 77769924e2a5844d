import type { DeviceTemplate } from '~/data/playlists/device-template'
import { playlistService } from '~/data/playlists/playlist-service'
import { modalService } from '~/platform/dialogs'
import { readFailure } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { chooseTemplateFiles, exportTemplate } from './template-files'

/** Does what the menu of a template says. `onChange` hears when the server may have something new. */
export function actOnTemplate(action: string, template: DeviceTemplate, onChange: () => void): void {
  const { id } = template
  const name = `<b>${escapeHtml(readableName(template.name))}</b>`
  const report = async (change: PromiseLike<unknown>, done: string, failed: string) => {
    try {
      await change
    } catch (failure) {
      const reason = readFailure(failure)
      notificationHelper.showError(reason ? `${failed}<br>${escapeHtml(reason)}` : failed)
      return
    }
    notificationHelper.showSuccess(done)
    onChange()
  }

  if (action === 'preview') openTemplate(template)
  else if (action === 'export') exportTemplate(template)
  else if (action === 'update') void updateFromFile(template, onChange)
  else if (action === 'disable')
    void report(
      playlistService.disableTemplate(id),
      t('TEMPLATES.MESSAGES.DISABLED', 'Template {{name}} has been disabled successfully.', { name }),
      t('TEMPLATES.ERRORS.NOT_DISABLED', 'Failed to disable template {{name}}.', { name }),
    )
  else if (action === 'enable')
    void report(
      playlistService.enableTemplate(id),
      t('TEMPLATES.MESSAGES.ENABLED', 'Template {{name}} has been enabled successfully.', { name }),
      t('TEMPLATES.ERRORS.NOT_ENABLED', 'Failed to enable template {{name}}.', { name }),
    )
  else if (action === 'delete')
    void askToDelete().then(
      () =>
        report(
          playlistService.deleteTemplate(id),
          t('TEMPLATES.MESSAGES.DELETED', 'Template {{name}} has been deleted successfully.', { name }),
          t('TEMPLATES.ERRORS.NOT_DELETED', 'Failed to delete template {{name}}.', { name }),
        ),
      () => {},
    )
}

export const openTemplate = (template: DeviceTemplate): void =>
  void modalService.ask({ component: 'templatePreviewModal', resolve: { template } })

const askToDelete = () =>
  modalService.openConfirmation({
    title: t('TEMPLATES.DELETE.TITLE', 'Delete Confirmation'),
    content: t(
      'TEMPLATES.DELETE.TEXT',
      'Please confirm that you would like to delete this template. All channels using this template will still work as expected. However, if you delete this template then it will not be available for channels moving forward.',
    ),
    confirmLabel: t('TEMPLATES.DELETE.CONFIRM', 'Delete template'),
    cancelLabel: t('COMMON.ACTIONS.CANCEL', 'Cancel'),
    isDestructive: true,
  })

/** The file that people choose takes the template's place, also in the channels that use it. */
async function updateFromFile(template: DeviceTemplate, onChange: () => void): Promise<void> {
  if (template.totalChannels) {
    const isWanted = await modalService.confirm({
      title: t('TEMPLATES.UPDATE.TITLE', 'Update Confirmation'),
      content: t(
        'TEMPLATES.UPDATE.TEXT',
        'Please confirm that you would like to update this template. All channels using this template will be updated.',
      ),
      confirmLabel: t('TEMPLATES.UPDATE.CONFIRM', 'Update template'),
      cancelLabel: t('COMMON.ACTIONS.CANCEL', 'Cancel'),
    })
    if (!isWanted) return
  }
  await chooseTemplateFiles({ replaced: template, onChange })
}
