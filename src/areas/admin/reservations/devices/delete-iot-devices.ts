import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import type { IotDevice } from '~/data/sensors/sensor'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { deleteAfterQuestion } from './delete-after-question'

/** Asks first, and says how it went. Answers whether they are gone. */
export function deleteIotDevices(devices: readonly IotDevice[]): Promise<boolean> {
  const [first, ...others] = devices
  if (!first) return Promise.resolve(false)
  if (others.length === 0) {
    return deleteAfterQuestion({
      title: t('RESERVATIONS.DEVICES.DELETE_TITLE', 'Delete Confirmation'),
      question: t(
        'RESERVATIONS.DEVICES.DELETE_QUESTION',
        'You are about to delete the following Iot Device: {{name}}. Do you wish to proceed?',
        { name: escapeHtml(first.providerDeviceId) },
      ),
      remove: () => reservationIotApiService.deleteIotDevice(first.id),
      done: t('RESERVATIONS.DEVICES.DELETED', 'You have successfully deleted the IoT device.'),
    })
  }
  return deleteAfterQuestion({
    title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
    question: t(
      'RESERVATIONS.DEVICES.DELETE_ALL_QUESTION',
      'You are about to delete {{count}} IoT Devices. Do you wish to proceed?',
      { count: devices.length },
    ),
    confirmLabel: t('RESERVATIONS.DEVICES.DELETE_ALL', 'Delete IoT Devices'),
    remove: () => reservationIotApiService.batchDeleteIotDevices(devices.map(({ id }) => id)),
    done: t('RESERVATIONS.DEVICES.ALL_DELETED', 'You have successfully deleted the IoT devices.'),
    failure: t('RESERVATIONS.DEVICES.ALL_NOT_DELETED', 'Failed to delete the Iot Devices. Please try again.'),
  })
}
