import { observable } from 'mobx'
import { createContext, use, useEffect, useEffectEvent, useRef } from 'react'
import type { Device } from '~/data/devices/device'
import type { DeviceConfig } from '~/data/devices/device-configuration'
import { onDeviceChange } from '~/data/devices/device-events'
import { deviceService } from '~/data/devices/device-service'
import { createOpenRecord, type OpenRecord } from '~/parts/editing/open-record'

/** The display that a page is about. What somebody changes at once is changed in these two records. */
export interface OpenDevice {
  device: OpenRecord<Device>
  config: OpenRecord<DeviceConfig>
}

export function createOpenDevice(id: string): OpenDevice {
  const watch = (onChange: () => void) => onDeviceChange(id, onChange)
  return {
    device: createOpenRecord(
      () => deviceService.getDevice(id).map((device) => device && observable(device, {}, { deep: false })),
      watch,
    ),
    config: createOpenRecord(
      // One of which nothing is settled yet has an empty answer.
      () => deviceService.getDeviceConfig(id).map((config) => observable(config ?? {}, {}, { deep: false })),
      watch,
    ),
  }
}

export const OpenDeviceContext = createContext<(OpenDevice & { shown: Device }) | undefined>(undefined)

/** For the tabs of the page, which come once the display has been read. Whoever reads its records is an `observer`. */
export function useOpenDevice(): OpenDevice & { shown: Device } {
  const open = use(OpenDeviceContext)
  if (!open) throw new Error('This belongs to the page of a display.')
  return open
}

/** For what a tab reads besides: calls back each time that the display has changed and was read again. */
export function useNewReading(onRead: () => void): void {
  const { shown } = useOpenDevice()
  const known = useRef(shown)
  const read = useEffectEvent(onRead)
  useEffect(() => {
    if (known.current !== shown) read()
    known.current = shown
  }, [shown])
}
