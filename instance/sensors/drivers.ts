import type { SensorDriver as ShownDriver } from '~/data/sensors/sensor'
import { collection } from '../core/collection'
import { idOf } from '../core/ids'
import { Refusal } from '../core/refusal'
import type { Call, OpenCall, Operations } from '../core/service'
import { newRecord, pick } from '../core/table'
import { administers } from '../locations/location-tree'
import { packDriver, readPackage } from './driver-package'
import type { DriverManifest, SensorDriver } from './sensor-device'

export const drivers = collection('sensorDrivers', {
  show: showDriver,
  filters: {
    keyword: ({ name }, [text = '']) => name.toLowerCase().includes(text.toLowerCase()),
    status: ({ isInstalled }, [status]) => isInstalled === (status === 'Installed'),
  },
  mayChange: () => true,
  create: (_, call): SensorDriver => ({ ...newRecord(), isInstalled: false, isSystem: false, ...readPackage(call) }),
})

const manifest: (keyof DriverManifest)[] = ['name', 'readingTypes', 'requiresKey', 'needs']

export const driverOperations: Operations = {
  'PUT /sensors/drivers/:id': (call) => {
    const { id, isSystem, original, ...driver } = changeable(call)
    const kept = isSystem ? (original ?? (pick<DriverManifest>(driver, manifest) as DriverManifest)) : undefined
    return change(id, { ...readPackage(call), original: kept }, call)
  },
  'POST /sensors/drivers/:id/install': (call) => {
    const { id, name, needs } = call.data.sensorDrivers.get(call.params.id)
    if (needs) throw new Refusal(400, `${name} needs ${needs}, which this server doesn’t have.`)
    return change(id, { isInstalled: true }, call)
  },
  'POST /sensors/drivers/:id/uninstall': (call) => change(changeable(call).id, { isInstalled: false }, call),
  'POST /sensors/drivers/:id/revert': (call) => {
    const { id, original } = changeable(call)
    if (!original) throw new Refusal(400, 'It’s the version that we brought along.')
    const before = { requiresKey: undefined, needs: undefined, ...original }
    return change(id, { ...before, package: undefined, original: undefined }, call)
  },
  'DELETE /sensors/drivers/:id': (call) => {
    const { id, name, isSystem } = changeable(call)
    if (isSystem) throw new Refusal(400, `${name} belongs to the server.`)
    const count = call.data.sensorDevices.all().filter(({ driverId }) => driverId === id).length
    if (count > 0)
      throw new Refusal(400, `${name} is in use: ${count === 1 ? 'one sensor needs' : `${count} sensors need`} it.`)
    call.data.sensorDrivers.remove(id)
  },
}

/** Whoever knows its address can have the package, since browsers load files without a header. */
export function sendPackage({ data, params }: OpenCall<'/:id'>): Response {
  const { name, package: file, ...driver } = data.sensorDrivers.get(params.id)
  const content = file?.content ?? packDriver({ name, ...pick<DriverManifest>(driver, manifest) })
  const fileName = encodeURIComponent(`${name}.oviotdriver`)
  return new Response(content, {
    headers: {
      'Content-Type': 'application/octet-stream',
      'Content-Disposition': `attachment; filename*=UTF-8''${fileName}`,
    },
  })
}

/** What sensors have to send along. */
export const keyOfDriver = ({ id, requiresKey }: SensorDriver): string | undefined =>
  requiresKey ? idOf(`key of driver ${id}`) : undefined

export function showDriver(driver: SensorDriver, { apiUrl }: Pick<OpenCall, 'apiUrl'>): ShownDriver {
  const { id, name, isInstalled, isSystem, original, requiresKey = false, readingTypes, createdAt } = driver
  const address = `${apiUrl}reservationiot/sensors/drivers/${id}`
  return {
    id,
    name,
    isInstalled,
    isSystem,
    isReplaced: original !== undefined,
    callbackUrl: isInstalled ? `${address}/events` : undefined,
    requiresKey,
    key: keyOfDriver(driver),
    downloadUrl: `${address}/package`,
    readingTypes: readingTypes.map((type) => ({ type })),
    createdAt,
  }
}

const change = (id: string, changes: Partial<SensorDriver>, call: Call) =>
  showDriver(call.data.sensorDrivers.change(id, changes), call)

/** Sensors of others would fall silent, or speak another language. */
function changeable({ data, me, params }: Call): SensorDriver {
  const driver = data.sensorDrivers.get(params.id)
  const others = data.sensorDevices
    .all()
    .find(({ driverId, locationId }) => driverId === driver.id && locationId && !administers(me, locationId, data))
  if (others) {
    const where = data.locations.find(others.locationId)?.name ?? 'Another location'
    throw new Refusal(403, `${where} uses ${driver.name} too, and is in somebody else’s care.`)
  }
  return driver
}
