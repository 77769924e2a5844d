import { useEffect, useState } from 'react'
import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { findBatchChanges, readSensors } from './sensor-draft'
import { SensorDetailFields, SensorPlaceFields } from './sensor-fields'

/** Changes several sensors at once. What is left empty stays as each of them has it. */
export default function ReservationIotSensorsBatchEditModal({
  resolve,
  close,
  dismiss,
  guard,
}: DialogProps<'reservationIotSensorsBatchEditModal'>) {
  const { sensors } = resolve.context
  const [draft, setDraft] = useState(() => readSensors(sensors))
  const sensorDevices = findBatchChanges(sensors, draft)
  const isChanged = sensorDevices.length > 0
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const fields = { draft, onChange: setDraft, placeholder: t('RESERVATIONS.SENSORS.AS_IT_IS', 'As it is') }
  return (
    <>
      <ModalHeader
        subtitle={t(
          'RESERVATIONS.SENSORS.BATCH_HINT',
          'What you fill in holds for all of them. The rest stays as it is.',
        )}
      >
        {t('RESERVATIONS.SENSORS.BATCH_EDIT', 'Edit ({{count}}) IoT Sensors', { count: sensors.length })}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <SensorPlaceFields {...fields} />
        <SensorDetailFields {...fields} />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged}
        save={() => reservationIotApiService.sensors.batchUpdateIotSensorDevice({ sensorDevices })}
        onSaved={() => {
          notificationHelper.showSuccess()
          close(true)
        }}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}
