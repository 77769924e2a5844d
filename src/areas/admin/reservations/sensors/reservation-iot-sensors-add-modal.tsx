import { useEffect, useState } from 'react'
import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import { Input } from '~/kit/fields/input'
import { FoldingSection } from '~/kit/layout/folding-section'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { SensorDriverDropdown } from './sensor-driver-dropdown'
import { newSensor } from './sensor-draft'
import { SensorDetailFields, SensorPlaceFields } from './sensor-fields'

/** Makes a sensor known, so that its reports count. */
export default function ReservationIotSensorsAddModal({
  resolve: { context },
  close,
  dismiss,
  guard,
}: DialogProps<'reservationIotSensorsAddModal'>) {
  const [draft, setDraft] = useState(() => newSensor(context.locationId))
  const [identifier, setIdentifier] = useState('')
  const [driverId, setDriverId] = useState('')
  const name = draft.name.trim()
  const hasBegun = Boolean(name || identifier.trim() || driverId || draft.place)
  useEffect(() => guard(hasBegun ? askToLeave : undefined), [guard, hasBegun])

  const { location, place, description, manufacturer, model, serialNumber } = draft
  const register = () =>
    reservationIotApiService.sensors.createIotSensorDevice({
      name,
      identifier: identifier.trim(),
      driverId,
      locationId: location?.id ?? '',
      ...(place && { parentId: place.id, parentType: place.type }),
      ...(description && { description }),
      ...(manufacturer && { manufacturer }),
      ...(model && { model }),
      ...(serialNumber && { serialNumber }),
    })
  return (
    <>
      <ModalHeader>{t('RESERVATIONS.SENSORS.REGISTER', 'Register sensor')}</ModalHeader>
      <ModalBody className={widerStack}>
        <Input
          label={t('COMMON.LABELS.NAME', 'Name')}
          labelRequired
          autoFocus
          value={draft.name}
          onChange={(event) => setDraft({ ...draft, name: event.target.value })}
        />
        <Input
          label={t('RESERVATIONS.SENSORS.IDENTIFIER', 'Identifier')}
          labelRequired
          hint={t('RESERVATIONS.SENSORS.IDENTIFIER_HINT', 'It stands on the sensor, and can’t be changed later.')}
          autoComplete="off"
          autoCapitalize="off"
          spellCheck={false}
          value={identifier}
          onChange={(event) => setIdentifier(event.target.value)}
        />
        <SensorDriverDropdown
          label={t('RESERVATIONS.SENSORS.DRIVER', 'Driver')}
          labelRequired
          installedOnly
          onChange={({ id }) => setDriverId(id)}
        />
        <SensorPlaceFields draft={draft} onChange={setDraft} isLocationNeeded />
        <FoldingSection title={t('COMMON.ACTIONS.MORE', 'More')}>
          <SensorDetailFields draft={draft} onChange={setDraft} />
        </FoldingSection>
      </ModalBody>
      <SaveFooter
        isChanged={Boolean(name && identifier.trim() && driverId && location)}
        save={register}
        saveLabel={t('RESERVATIONS.DEVICES.REGISTER_IT', 'Register')}
        failure={t('RESERVATIONS.SENSORS.NOT_REGISTERED', 'The sensor wasn’t registered. Please try again.')}
        onSaved={() => {
          notificationHelper.showSuccess(
            t('RESERVATIONS.SENSORS.REGISTERED', '{{name}} is registered.', { name: escapeHtml(name) }),
          )
          close(true)
        }}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}
