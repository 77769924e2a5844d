import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'

type DeviceEventType = ValueOf<typeof ConsoleEventEnums.Devices>
/** The ids of new devices are missing where the server doesn't tell them. */
export type DeviceEvent = DomainEvent<DeviceEventType, { ids: readonly string[] }>

/**
 * What happened to devices. The clients that change some say so here, once the server has done it: screens only listen.
 * A change of many is one event.
 */
export const deviceEvents = createDomainEvents<DeviceEvent>()

/** For whoever shows one device. Answers how to stop. */
export const onDeviceChange = (id: string, onChange: () => void): (() => void) =>
  deviceEvents.subscribe(({ type, item }) => {
    if (type === ConsoleEventEnums.Devices.DeviceUpdate && item.ids.includes(id)) onChange()
  })

/** For the answer to a change: sendForResult(…).map(announcingDevices(DeviceUpdate, [id])) */
export const announcingDevices =
  (type: DeviceEventType, ids: readonly string[]) =>
  <Answer>(answer: Answer): Answer => {
    deviceEvents.fireEvent({ type, state: 'success', item: { ids } })
    return answer
  }
