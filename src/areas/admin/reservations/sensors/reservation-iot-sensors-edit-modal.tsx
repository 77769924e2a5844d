import { useEffect, useState } from 'react'
import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import { Input } from '~/kit/fields/input'
import { Fact, Facts } from '~/kit/layout/card'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { escapeHtml } from '~/platform/texts/markup'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { nameFeature } from './feature-names'
import { writeLastEvent } from './sensor-columns'
import { findSensorChange, readSensor } from './sensor-draft'
import { SensorDetailFields, SensorPlaceFields } from './sensor-fields'

/** Changes what people say about a sensor. By its identifier and its driver the server knows it, so these stay. */
export default function ReservationIotSensorsEditModal({
  resolve,
  close,
  dismiss,
  guard,
}: DialogProps<'reservationIotSensorsEditModal'>) {
  const { model: sensor } = resolve.context
  const [before] = useState(() => readSensor(sensor))
  const [draft, setDraft] = useState(before)
  const change = findSensorChange(before, draft)
  const isChanged = Object.keys(change).length > 0
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const { readingTypes = [] } = sensor.driver ?? {}
  return (
    <>
      <ModalHeader>{t('RESERVATIONS.SENSORS.EDIT', 'Edit IoT Sensor')}</ModalHeader>
      <ModalBody className={widerStack}>
        <Facts>
          <Fact name={t('RESERVATIONS.SENSORS.IDENTIFIER', 'Identifier')}>
            <bdi>{sensor.identifier}</bdi>
          </Fact>
          <Fact name={t('RESERVATIONS.SENSORS.DRIVER', 'Driver')}>
            <bdi>{sensor.driver?.name ?? t('RESERVATIONS.SENSORS.NO_DRIVER', 'No driver')}</bdi>
          </Fact>
          {readingTypes.length > 0 && (
            <Fact name={t('RESERVATIONS.SENSORS.MEASURES', 'Measures')}>
              {listFacts(readingTypes.map(({ type }) => nameFeature(type)))}
            </Fact>
          )}
          <Fact name={t('RESERVATIONS.SENSORS.LAST_EVENT', 'Last event')}>{writeLastEvent(sensor)}</Fact>
        </Facts>
        <Input
          label={t('COMMON.LABELS.NAME', 'Name')}
          labelRequired
          value={draft.name}
          onChange={(event) => setDraft({ ...draft, name: event.target.value })}
        />
        <SensorPlaceFields draft={draft} onChange={setDraft} />
        <SensorDetailFields draft={draft} onChange={setDraft} />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && Boolean(draft.name.trim() && sensor.identifier)}
        save={() => reservationIotApiService.sensors.updateIotSensorDevice(sensor.id, change)}
        failure={t('RESERVATIONS.SENSORS.NOT_EDITED', 'There was an error editing the IoT Sensor. Please try again.')}
        onSaved={() => {
          notificationHelper.showSuccess(
            t('RESERVATIONS.SENSORS.EDITED', "You have successfully edited the '{{name}}' IoT Sensor.", {
              name: escapeHtml(draft.name.trim()),
            }),
          )
          close(true)
        }}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}
