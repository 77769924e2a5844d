import type { DeviceTemplate, TemplateZone } from './device-template'

export interface ServerDeviceTemplate extends Partial<Omit<DeviceTemplate, 'id' | 'zones'>> {
  id: string
  /** Their types come in any case: "Playlist", "playlist". */
  zones?: (Omit<TemplateZone, 'type'> & { type: string })[]
}

export const templateMapper = {
  /** Also keeps what no screen knows: people take templates home as files. */
  mapTemplate: (sent: ServerDeviceTemplate): DeviceTemplate => ({
    ...sent,
    name: sent.name ?? '',
    zones: (sent.zones ?? []).map((zone) => ({ ...zone, type: zone.type?.toLowerCase() as TemplateZone['type'] })),
  }),
}
