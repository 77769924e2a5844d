import type { Channel } from '~/data/channels/channel'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isRecord } from '~/platform/records'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

export const canAddContent = (channel: Channel): boolean =>
  permissionHelper.isLibraryEditor() && permissionHelper.isChannelEditorFromChannel(channel)

/** Lets people make a content or choose one for a channel. Answers whether the channel has something new. */
export async function addContent({ id, name, type, defaultPlayout }: Channel): Promise<boolean> {
  const answer = await clmLibraryService.openCreateBrowseModal({
    channel: { id, name, type, playoutProperties: defaultPlayout && asProperties(defaultPlayout) },
    librarySettings: {},
    options: { title: t('LIBRARY.LABELS.ADD_TO_CHANNEL', 'Add Content to {{name}}', { name }), addToChannel: true },
  })
  // The editor inside can also be left without a content.
  if (!isRecord(answer)) return false
  try {
    // Files may still be on their way.
    await answer.uploadPromise
    // It may be some time until people can read it here.
    notificationHelper.showSuccess(
      t('EMPLOYEEAPP.CHANNELS.LABELS.CONTENT_ADDED', '{{name}} shows it from now on.', { name: escapeHtml(name) }),
    )
    return true
  } catch {
    notificationHelper.showError(
      t(
        'EMPLOYEEAPP.CHANNELS.ERRORS.ADD_CONTENT',
        'There was a problem adding content to this playlist. Please try again.',
      ),
    )
    return false
  }
}

const asProperties = ({ duration, ...displayProperties }: NonNullable<Channel['defaultPlayout']>) => ({
  displayProperties,
  schedule: { duration },
})
