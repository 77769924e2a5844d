import type { DeviceTemplate, LayoutTarget, TemplateLayout, TemplateZone, ZonePlacement } from './device-template'

/** People write templates by hand, so ids of zones may be numbers, and types in any case. */
type AsWritten<Zone extends { zoneId: string }> = Omit<Zone, 'zoneId' | 'type'> & {
  zoneId: string | number
  type?: string
}

export interface ServerDeviceTemplate extends Partial<Omit<DeviceTemplate, 'id' | 'zones' | 'layouts'>> {
  id: string
  zones?: AsWritten<TemplateZone>[]
  layouts?: (Omit<TemplateLayout, 'targets'> & {
    targets?: (Omit<LayoutTarget, 'zones'> & { zones?: AsWritten<ZonePlacement>[] })[]
  })[]
}

export const templateMapper = {
  /** Also keeps what no screen knows: people take templates home as files. */
  mapTemplate: ({ layouts, ...sent }: ServerDeviceTemplate): DeviceTemplate => ({
    ...sent,
    name: sent.name ?? '',
    zones: (sent.zones ?? []).map((zone) => ({
      ...zone,
      zoneId: String(zone.zoneId),
      type: zone.type?.toLowerCase() as TemplateZone['type'],
    })),
    ...(layouts && {
      layouts: layouts.map((layout) => ({
        ...layout,
        targets: (layout.targets ?? []).map((target) => ({
          ...target,
          zones: (target.zones ?? []).map((zone) => ({ ...zone, zoneId: String(zone.zoneId) })),
        })),
      })),
    }),
  }),
}
