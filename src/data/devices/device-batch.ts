import { networkService } from '~/data/locations/network-service'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address, type Address } from '~/platform/requests/address'
import type { BatchAnswer, BatchResult } from '~/platform/requests/batch-result'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { isWithoutAnswer, unlessDone } from '~/platform/requests/lost-answers'
import { sendChange, sendForResult } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { announcingDevices } from './device-events'

interface Chosen {
  deviceIds: readonly string[]
}

export const deviceBatchClient = {
  /** Starts devices again. */
  resetDevices: (model: Chosen & { status: 'Offline' }): Task<BatchAnswer> =>
    change(model, address`${base()}/status/batchupdate`),
  /** Lets devices fetch at once what they should play. */
  syncDevices: (model: Chosen): Task<BatchAnswer> => change(model, address`${base()}/sync`),
  /** The empty id takes devices out of their groups. */
  moveDevicesToGroup: (model: Chosen & { deviceGroupId: string }): Task<BatchAnswer> =>
    change(model, address`${base()}/devicegroups/batchassigndevices`),
  updateBatchDeviceTags: (
    model: Chosen & { addedTags: readonly string[]; removedTags: readonly string[] },
  ): Task<BatchAnswer> => change(model, address`${base()}/tags/batchUpdate`),
  /** Moves each to its location. */
  updateDeviceLocation: (devices: readonly { id: string; networkId: string }[]): Task<BatchResult> =>
    sendForResult<BatchResult>({ url: address`${base()}/batchupdate`, method: 'POST', data: { devices } }).map(
      announcingDevices(DeviceUpdate, idsOf(devices)),
    ),

  /** The displays then show a new code. Without an answer, it looks whether they are gone. */
  unregisterDevices: (deviceIds: readonly string[]): Task<BatchAnswer> =>
    unlessDone(
      sendChange<BatchAnswer>({ url: address`${base()}/delete`, method: 'POST', data: deviceIds }),
      async (failure): Promise<BatchAnswer | undefined> => {
        if (!isWithoutAnswer(failure)) return undefined
        const left = criteriaHelper.withFilters({ maxResults: 0 }, { ids: deviceIds.join() })
        return (await networkService.getDevices(left)).size === 0 ? { result: true } : undefined
      },
    ).map(announcingDevices(DeviceDelete, deviceIds)),
}

const { DeviceDelete, DeviceUpdate } = ConsoleEventEnums.Devices
const base = configurationService.getDeviceBaseUrl
const idsOf = (devices: readonly { id: string }[]) => devices.map(({ id }) => id)

const change = (model: Chosen, url: Address): Task<BatchAnswer> =>
  sendChange<BatchAnswer>({ url, method: 'POST', data: model }).map(announcingDevices(DeviceUpdate, model.deviceIds))
