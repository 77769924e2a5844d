import type { IotDeviceRegistration } from '~/data/sensors/sensor'
import { bareId } from '~/platform/guids'
import { clearFromAddress, getRoutePath, readQuery } from '~/platform/router/page-address'

const names = [
  'providerdeviceid',
  'registrationcode',
  'policyid',
  'locationid',
  'devicetype',
  'providertype',
] as const satisfies (keyof IotDeviceRegistration)[]

/** What the maker of a device has written into our address, or the names of what is missing there. */
export type DeviceLink = { registration: IotDeviceRegistration } | { missing: string[] }

/** Takes it out of the address, since its code is for one device and for nobody else's eyes. */
export function takeDeviceLink(): DeviceLink | undefined {
  const query = readQuery()
  // Other pages have parameters of these names, too.
  if (!getRoutePath().endsWith('/iot-devices') || !names.some((name) => name in query)) return undefined
  clearFromAddress(names)
  const missing = names.filter((name) => !query[name])
  if (missing.length > 0) return { missing }
  const registration = Object.fromEntries(names.map((name) => [name, query[name]])) as unknown as IotDeviceRegistration
  return { registration: { ...registration, locationid: bareId(registration.locationid) } }
}
