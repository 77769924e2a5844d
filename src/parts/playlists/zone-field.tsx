import {
  type AllowedZoneTypes,
  readChannelZones,
  usualZoneOf,
  type ZonedChannel,
  zonesFor,
  zonesOf,
} from '~/data/playlists/channel-zones'
import type { FullZone } from '~/data/playlists/device-template'
import { deviceTemplateHelper } from '~/data/playlists/device-template-helper'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { t } from '~/platform/texts/texts'

interface ChoiceProps extends FieldTexts {
  /** An id. Without one, the usual zone of those that are offered counts. */
  value?: string | null
  onChange(zoneId: string, zone: FullZone): void
  allowedTypes?: AllowedZoneTypes
  disabled?: boolean
  'aria-label'?: string
}

/** The parts of a channel's screen, by name. There is no field for a channel that has only one. */
export function ZoneField({ channel, ...field }: ChoiceProps & { channel: ZonedChannel }) {
  if (channel.deviceTemplate) return <ZoneChoice {...field} zones={zonesOf(channel.deviceTemplate)} />
  return <LoadedZoneField key={channel.id} channel={channel} {...field} />
}

function LoadedZoneField({ channel, ...field }: ChoiceProps & { channel: ZonedChannel }) {
  const { result: zones = [], hasFailed } = useLoaded(() => readChannelZones(channel))
  const failure = field.allowedTypes
    ? t('PLAYOUT.ERRORS.ZONES_UNKNOWN', 'The zones of this channel didn’t load.')
    : t('PLAYOUT.ERRORS.ZONES', 'The zones of this channel didn’t load, so its usual one is used.')
  const error = hasFailed ? failure : field.error
  return <ZoneChoice {...field} error={error} zones={zones} />
}

/** The same for zones that are known already. */
export function ZoneChoice({
  zones,
  value,
  onChange,
  allowedTypes,
  ...field
}: ChoiceProps & { zones: readonly FullZone[] }) {
  const offered = zonesFor(zones, allowedTypes)
  if (zones.length < 2 && !field.error) return null
  return (
    <Select
      {...(field['aria-label'] === undefined && { label: t('PLAYOUT.LABELS.ZONE', 'Zone') })}
      {...field}
      options={offered.map((zone) => ({ value: zone.zoneId, label: nameOfZone(zone) }))}
      value={value ?? usualZoneOf(offered)?.zoneId ?? null}
      onChange={(zoneId) => {
        const zone = offered.find((one) => one.zoneId === zoneId)
        if (zone) onChange(zoneId, zone)
      }}
    />
  )
}

const longestName = 60

export const nameOfZone = (zone: FullZone): string =>
  deviceTemplateHelper.getZoneName({ ...zone, name: zone.displayName || zone.name }, longestName)
