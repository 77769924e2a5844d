import type { Channel } from '~/data/channels/channel'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isRecord } from '~/platform/records'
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
  if (answer === undefined) return false
  try {
    // Files may still be on their way.
    if (isRecord(answer)) await answer.uploadPromise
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
