import { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { DeviceTemplate, FullZone } from './device-template'
import { deviceTemplateHelper } from './device-template-helper'
import { playlistService } from './playlist-service'

export type AllowedZoneTypes = ValueOf<typeof RAZEnums.AllowedZoneTypes>

/** A playlist channel; its template is read where it isn't known. */
export interface ZonedChannel {
  id: string
  deviceTemplate?: DeviceTemplate
}

/** The parts of a channel's screen that people can fill. None where it is a single one. */
export async function readChannelZones({ id, deviceTemplate }: ZonedChannel): Promise<FullZone[]> {
  const template = deviceTemplate ?? (await playlistService.getPlaylistChannel(id))?.deviceTemplate
  return zonesOf(template)
}

export const zonesOf = (template: DeviceTemplate | undefined): FullZone[] =>
  (template?.zones ?? [])
    .filter(({ locked }) => !locked)
    .map((zone) => deviceTemplateHelper.getFullZoneData(template, zone.zoneId) ?? zone)

/** Those that take what is added. Folders only go where a playlist plays. */
export const zonesFor = (zones: readonly FullZone[], allowedTypes: AllowedZoneTypes | undefined): FullZone[] =>
  zones.filter(
    ({ type }) => allowedTypes !== RAZEnums.AllowedZoneTypes.PlaylistOnly || type === RAZEnums.ZoneType.Playlist,
  )

/** Where something goes unless people say otherwise: the default zone if it is offered, or else the first. */
export const usualZoneOf = (offered: readonly FullZone[]): FullZone | undefined =>
  offered.find(({ isDefault }) => isDefault) ?? offered[0]

/** Whether a zone shows one content all the time, so that nobody has to say when, how often or how it comes. */
export const isSingleContentZone = (zone: Pick<FullZone, 'type' | 'settings'> | undefined): boolean =>
  zone?.type === RAZEnums.ZoneType.Content && zone.settings?.maxItems === 1
