import { useEffect, useState } from 'react'
import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import type { DeviceFeature, IotDevice, IotDeviceRegistration } from '~/data/sensors/sensor'
import { Skeleton } from '~/kit/feedback/skeleton'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { Fact, Facts } from '~/kit/layout/card'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import { ReservationPlaceField } from '~/parts/reservations/place-field'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { isEmpty } from '~/platform/guids'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

type Props = DialogProps<'reservationIotDevicesModal'>

/** Says at which place a device is: one that its maker hands over, or one that is here already. */
export default function ReservationIotDevicesModal({ resolve, ...dialog }: Props) {
  return resolve.isRegistering ? (
    <NewDevice {...dialog} item={resolve.item} />
  ) : (
    <KnownDevice {...dialog} item={resolve.item} />
  )
}

type FormProps<Item> = Omit<Props, 'resolve'> & { item: Item }

function NewDevice({ item, close, dismiss, guard }: FormProps<IotDeviceRegistration>) {
  const [place, setPlace] = useState<{ id: string } | null>(null)
  useEffect(() => guard(place ? askToLeave : undefined), [guard, place])
  const register = () =>
    reservationIotApiService.createIotDevice({
      providerDeviceId: item.providerdeviceid,
      resourceId: place?.id ?? '',
      registrationCode: item.registrationcode,
      policyId: item.policyid,
      deviceType: item.devicetype,
      providerType: item.providertype,
    })
  return (
    <>
      <ModalHeader>{t('RESERVATIONS.DEVICES.REGISTER', 'Register IoT Device')}</ModalHeader>
      <ModalBody className={widerStack}>
        <Facts>
          <Fact name={t('RESERVATIONS.DEVICES.ID', 'IoT Device Id')}>{item.providerdeviceid}</Fact>
          <Fact name={t('COMMON.LABELS.TYPE', 'Type')}>{item.devicetype}</Fact>
        </Facts>
        <ReservationPlaceField
          label={t('RESERVATIONS.DEVICES.RESOURCE', 'Resource')}
          hint={t('RESERVATIONS.DEVICES.RESOURCE_HINT', 'The place at which it is.')}
          labelRequired
          autoFocus
          networkId={item.locationid}
          value={place}
          onChange={setPlace}
        />
      </ModalBody>
      <SaveFooter
        isChanged={place !== null}
        save={register}
        saveLabel={t('RESERVATIONS.DEVICES.REGISTER_IT', 'Register')}
        onSaved={() => {
          notificationHelper.showSuccess()
          close(true)
        }}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

function KnownDevice({ item, close, dismiss, guard }: FormProps<IotDevice>) {
  const { id, providerDeviceId, providerType, resource = null, selectedFeatures = [], policyLocationId } = item
  const [place, setPlace] = useState<{ id: string; name?: string } | null>(resource)
  const [features, setFeatures] = useState<readonly DeviceFeature[]>(selectedFeatures)
  const change = {
    ...(place?.id !== resource?.id && { resourceId: place?.id ?? null }),
    ...(!isDeepEqual(keysOf(features), keysOf(selectedFeatures)) && { selectedFeatures: [...features] }),
  }
  const isChanged = Object.keys(change).length > 0
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  return (
    <>
      <ModalHeader subtitle={<bdi>{providerDeviceId}</bdi>}>
        {t('RESERVATIONS.DEVICES.EDIT', 'Edit IoT Device')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <ReservationPlaceField
          label={t('RESERVATIONS.DEVICES.RESOURCE', 'Resource')}
          hint={t('RESERVATIONS.DEVICES.RESOURCE_HINT', 'The place at which it is.')}
          networkId={isEmpty(policyLocationId) ? undefined : policyLocationId}
          value={place}
          onChange={setPlace}
        />
        <Features device={{ providerDeviceId, providerType }} value={features} onChange={setFeatures} />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged}
        save={() => reservationIotApiService.updateIotDevice(id, change)}
        onSaved={() => {
          notificationHelper.showSuccess()
          close(true)
        }}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

const keysOf = (features: readonly DeviceFeature[]) => features.map(({ providerReference }) => providerReference)

interface FeaturesProps {
  device: Pick<IotDevice, 'providerDeviceId' | 'providerType'>
  value: readonly DeviceFeature[]
  onChange(features: readonly DeviceFeature[]): void
}

/** What people can do with it there. As long as nobody knows what its maker offers, it stays as it is. */
function Features({ device, value, onChange }: FeaturesProps) {
  const [before] = useState(value)
  const {
    result: offered,
    hasFailed,
    reload,
  } = useLoaded(() => reservationIotApiService.getIotDevicesFeatures(device.providerDeviceId, device.providerType))
  if (hasFailed && !offered) {
    return (
      <LoadFailure
        text={t('RESERVATIONS.DEVICES.NO_FEATURES', 'What this device can do didn’t load. It stays as it is.')}
        onTryAgain={reload}
      />
    )
  }
  if (!offered) return <Skeleton height={96} />

  const isIn = (features: readonly DeviceFeature[], key: string) => keysOf(features).includes(key)
  // What its maker has given up can still be taken away.
  const all = [...offered, ...before.filter(({ providerReference }) => !isIn(offered, providerReference))]
  const choose = (keys: readonly string[]) => {
    // In the order in which people have chosen them.
    const chosen = [...keysOf(value).filter((key) => keys.includes(key)), ...keys.filter((key) => !isIn(value, key))]
    onChange(chosen.flatMap((key) => all.find(({ providerReference }) => providerReference === key) ?? []))
  }
  if (all.length === 0) return null
  return (
    <CheckboxGroup
      label={t('RESERVATIONS.DEVICES.FEATURES', 'Features')}
      options={all.map(({ label, providerReference }) => ({
        value: providerReference,
        label,
        hint: isIn(offered, providerReference)
          ? undefined
          : t('RESERVATIONS.DEVICES.NOT_OFFERED', 'Its maker doesn’t offer this anymore.'),
      }))}
      value={keysOf(value)}
      onChange={choose}
    />
  )
}
