import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import type { SensorDevice } from '~/data/sensors/sensor'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { deleteAfterQuestion } from '../devices/delete-after-question'

/** Asks first, and says how it went. Answers whether they are gone. */
export function deleteSensors(sensors: readonly SensorDevice[]): Promise<boolean> {
  const [first, ...others] = sensors
  if (!first) return Promise.resolve(false)
  const { deleteIotSensorDevice, batchDeleteIotSensorDevice } = reservationIotApiService.sensors
  if (others.length === 0) {
    const name = escapeHtml(first.name)
    return deleteAfterQuestion({
      title: t('RESERVATIONS.DEVICES.DELETE_TITLE', 'Delete Confirmation'),
      question: t(
        'RESERVATIONS.SENSORS.DELETE_QUESTION',
        "You are about to delete the '{{name}}' IoT sensor. Do you wish to proceed?",
        { name },
      ),
      remove: () => deleteIotSensorDevice(first.id),
      done: t('RESERVATIONS.SENSORS.DELETED', "You have successfully deleted the '{{name}}' IoT sensor.", { name }),
      failure: t('RESERVATIONS.SENSORS.NOT_DELETED', 'There was an error deleting the IoT sensor. Please try again.'),
    })
  }
  const count = sensors.length
  return deleteAfterQuestion({
    title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
    question: t(
      'RESERVATIONS.SENSORS.DELETE_ALL_QUESTION',
      'You are about to delete {{count}} IoT sensors. Do you wish to proceed?',
      { count },
    ),
    confirmLabel: t('RESERVATIONS.SENSORS.DELETE_ALL', 'Delete IoT sensors'),
    remove: () => batchDeleteIotSensorDevice(sensors.map(({ id }) => id)),
    done: t('RESERVATIONS.SENSORS.ALL_DELETED', '{{count}} IoT sensors are deleted.', { count }),
    failure: t('RESERVATIONS.SENSORS.NONE_DELETED', 'No sensor was deleted. Please try again.'),
  })
}
