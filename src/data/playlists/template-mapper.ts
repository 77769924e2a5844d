import type { DeviceTemplate } from './device-template'

export type ServerDeviceTemplate = Partial<DeviceTemplate> & Pick<DeviceTemplate, 'id'>

export const templateMapper = {
  /** Also keeps what no screen knows: people take templates home as files. */
  mapTemplate: (sent: ServerDeviceTemplate): DeviceTemplate => ({
    ...sent,
    name: sent.name ?? '',
    zones: sent.zones ?? [],
  }),
}
