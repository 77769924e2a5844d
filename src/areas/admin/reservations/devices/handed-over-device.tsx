import { useEffect, useState } from 'react'
import { networkService } from '~/data/locations/network-service'
import type { IotDeviceRegistration } from '~/data/sensors/sensor'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { modalService } from '~/platform/dialogs'
import { bareId } from '~/platform/guids'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isForbidden, isNotFound } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { createFailureMessage } from '~/platform/toasts'
import { takeDeviceLink } from './device-link'

/** Registers the device with whose link people have come. Another link may follow while the page is open. */
export function HandedOverDevice({ onRegistered }: { onRegistered(): void }) {
  const [registration, setRegistration] = useState<IotDeviceRegistration>()
  useEffect(() => {
    const take = () => {
      const link = takeDeviceLink()
      if (!link) return
      failure.clear()
      const problem = 'missing' in link ? explainMissing(link.missing) : findHindrance(link.registration)
      if (problem) failure.show(problem)
      setRegistration('registration' in link && !problem ? link.registration : undefined)
    }
    take()
    window.addEventListener('popstate', take)
    return () => window.removeEventListener('popstate', take)
  }, [])
  if (!registration) return null
  return (
    <CheckedDevice
      key={`${registration.providerdeviceid} ${registration.registrationcode}`}
      registration={registration}
      onRegistered={onRegistered}
      onEnd={() => setRegistration(undefined)}
    />
  )
}

/** What was wrong with the last link says nothing about the next. */
const failure = createFailureMessage()

const explainMissing = (names: readonly string[]) =>
  t('RESERVATIONS.DEVICES.LINK_LACKS', 'This device can’t be registered: its link has no {{names}}. Get a new one.', {
    names: names.join(', '),
  })

const findHindrance = ({ locationid }: IotDeviceRegistration) =>
  permissionHelper.isNetworkAdmin(locationid)
    ? undefined
    : t(
        'RESERVATIONS.DEVICES.FOREIGN_LOCATION',
        'This device belongs to a location that you don’t administer. Somebody who does can follow its link.',
      )

interface Props {
  registration: IotDeviceRegistration
  onRegistered(): void
  onEnd(): void
}

/** Its policy names a location. Only once that is known to be ours, people can choose a place there. */
function CheckedDevice({ registration, onRegistered, onEnd }: Props) {
  const register = async (isOurs: boolean | undefined) => {
    if (isOurs === undefined) return
    onEnd()
    if (!isOurs) {
      failure.show(
        t(
          'RESERVATIONS.DEVICES.INVALID_POLICY',
          'The policy file used is not valid for this account, please generate a new policy file and try again.',
        ),
      )
      return
    }
    const isRegistered = await modalService.ask({
      component: 'reservationIotDevicesModal',
      size: 'reservation-iot-devices',
      resolve: { item: registration, isRegistering: true },
    })
    if (isRegistered) onRegistered()
  }
  const { hasFailed, reload } = useLoaded(
    () => isOurLocation(registration.locationid),
    (isOurs) => void register(isOurs),
  )
  return (
    hasFailed && (
      <LoadFailure
        text={t('RESERVATIONS.DEVICES.LINK_NOT_CHECKED', 'The link of your device couldn’t be checked.')}
        onTryAgain={reload}
      />
    )
  )
}

async function isOurLocation(id: string): Promise<boolean> {
  try {
    const location = await networkService.getNetwork(id)
    return location !== null && bareId(location.id) === id
  } catch (failure) {
    if (isNotFound(failure) || isForbidden(failure)) return false
    throw failure
  }
}
