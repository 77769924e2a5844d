import { defineService, type OpenCall, type Operations } from '../core/service'
import { forAdministrators } from '../people/roles'
import '../player/devices.service'
import './access-link'
import { driverOperations, drivers, sendPackage } from './drivers'
import { iotDeviceOperations, iotDevices } from './iot-devices'
import { sensorCollection, sensorOperations, takeSensorReport } from './sensors'

/** Sensors at places, and devices there that people can switch. */
export const service = defineService({
  collections: {
    '/devices': { operations: forAdministrators(iotDevices.operations) },
    '/sensors/drivers': { operations: forAdministrators(withoutEmptyLists(drivers.operations)) },
    '/sensors/devices': { operations: forAdministrators(withoutEmptyLists(sensorCollection.operations)) },
  },
  operations: {
    ...forAdministrators({ ...iotDeviceOperations, ...driverOperations, ...sensorOperations }),
    /** From now on the person may switch what the link is for. */
    'POST /accesslinks/:id': ({ data, me, params }) => {
      const { id, personIds } = data.accessLinks.get(params.id)
      data.accessLinks.change(id, { personIds: [...new Set([...personIds, me.id])] })
    },
  },
  openOperations: {
    'POST /sensors/drivers/:id/events': (call: OpenCall<'/:id'>) => takeSensorReport(call),
    'GET /sensors/drivers/:id/package': (call: OpenCall<'/:id'>) => sendPackage(call),
  },
})

/** Where there is nothing, a page says how much that is, and has no `items`. */
function withoutEmptyLists({ 'GET /': list, ...others }: Operations): Operations {
  const isEmpty = (page: unknown) => (page as { size: number }).size === 0
  return {
    ...others,
    'GET /': (call) => {
      const page = list?.(call)
      return isEmpty(page) ? { size: 0 } : page
    },
  }
}
