import { modalHelper } from '~/data/dialogs/modal-helper'
import type { IntegrationSession } from '~/data/devices/device-integration'
import { deviceService } from '~/data/devices/device-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Lets people choose what the devices show that an outside product has handed over. */
export async function openChannelAssigment(session: IntegrationSession): Promise<void> {
  const { id, name, channelId, totalDevices, type } = session
  // Several devices may show different channels, so none of them is the chosen one.
  const areSeveral = totalDevices > 1
  const channel: { id?: string | number } = areSeveral || !channelId ? {} : { id: channelId }
  const isChosen = await modalHelper
    .openAssignChannelModal({
      channel,
      networkId: sessionService.getUserSession().currentNetworkId,
      singleChannel: true,
      options: {
        title: t('COMMON.INTEGRATIONS.SELECT_CHANNEL', 'Select Channel for {{name}}', { name }),
        ...(areSeveral && { clearSelection: true }),
        ...(type === RAZEnums.BuiltInIntegrationSessionType.BackgroundJob && { channelTypes: 'playlist' }),
      },
    })
    .then(
      () => true,
      () => false,
    )
  if (!isChosen) return
  if (!channel.id) {
    console.warn('No channel selected.')
    return
  }
  try {
    await deviceService.updateIntegrationSessionChannel(id, { channelId: String(channel.id), playbackMode: null })
    notificationHelper.showSuccess()
  } catch {
    console.error('The channel of the devices could not be changed.')
    notificationHelper.showError()
  }
}
