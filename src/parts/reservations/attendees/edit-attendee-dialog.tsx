import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

const { InPerson, Virtual } = ReservationEnums.AttendanceType

/** How somebody takes part in a booking, and, of several places, at which one. */
export default function EditAttendeeDialog({ resolve, close }: DialogProps<'eaEditAttendeeModal'>) {
  const { item, resources: places } = resolve.model
  const [isVirtual, setIsVirtual] = useState(item.attendanceType === Virtual)
  const [placeId, setPlaceId] = useState(item.resources?.[0]?.resourceId ?? places[0]?.id ?? null)
  const hasChoice = places.length > 1

  const save = () => {
    const place = places.find(({ id }) => id === placeId)
    const assigned = place && { resourceId: place.id, name: place.name, type: place.type, subType: place.subType }
    close({
      attendanceType: isVirtual ? Virtual : InPerson,
      resources: !isVirtual && hasChoice && assigned ? [assigned] : [],
    })
  }
  return (
    <>
      <ModalHeader subtitle={item.email === item.name ? undefined : item.email}>
        <bdi>{item.name}</bdi>
      </ModalHeader>
      <ModalBody className={widerStack}>
        <RadioGroup
          label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.HOW_THEY_COME', 'Takes part')}
          options={[
            { value: InPerson, label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.IN_PERSON', 'In person') },
            { value: Virtual, label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.VIRTUAL', 'Online') },
          ]}
          value={isVirtual ? Virtual : InPerson}
          onChange={(chosen) => setIsVirtual(chosen === Virtual)}
        />
        {hasChoice && !isVirtual && (
          <Select
            label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.SITS_AT', 'Sits at')}
            options={places.map(({ id, name }) => ({ value: id, label: name }))}
            value={placeId}
            onChange={setPlaceId}
          />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" isNegative onClick={() => close('remove')}>
          {t('COMMON.ACTIONS.REMOVE', 'Remove')}
        </Button>
        <Button onClick={save}>{t('COMMON.ACTIONS.SAVE', 'Save')}</Button>
      </ModalFooter>
    </>
  )
}
