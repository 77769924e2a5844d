/*
 * Shows the channel, the zone and the playout of a content, and reports each change as a complete
 * choice without saving it. What the opener passes in counts until the first change, which puts a
 * full copy into state. For a chosen channel, ChannelPlayout reads the defaults unless they are
 * known already, lays those of the zone over them, and hands the result to the fields as what they
 * inherit.
 */
import { useImperativeHandle, useState } from 'react'
import type { EditedChannel, PlayoutRecord, ScheduleChoice } from '~/data/library/editing/content-editing'
import { isSingleContentZone, zonesOf } from '~/data/playlists/channel-zones'
import type { DeviceTemplate, FullZone } from '~/data/playlists/device-template'
import { deviceTemplateHelper } from '~/data/playlists/device-template-helper'
import { playlistHelper } from '~/data/playlists/playlist-helper'
import { playlistService } from '~/data/playlists/playlist-service'
import { getDefaultPlayout } from '~/data/playlists/playout'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Input } from '~/kit/fields/input'
import { useLoaded } from '~/kit/layout/use-loaded'
import { BrowseChannelTypeahead } from '~/parts/feeds/pickers/channel-typeahead'
import type { ScheduleEditorProps } from '~/parts/library/editing/editor-tabs'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import { ClmPlayoutProperties } from './playout-properties'
import * as styles from './playout.css'
import { ZoneChoice } from './zone-field'

interface Schedule {
  channel: EditedChannel | null
  zoneId: string | null
  /** What somebody has set for this content alone. */
  own: PlayoutRecord
}

/** Where a content plays, and how. Whoever shows it saves what it reports. */
export function ClmScheduleEditor({ channel, options = {}, contentTags, onChange, ref }: ScheduleEditorProps) {
  // Worked out at each drawing, so new props still show as long as nobody has changed anything. A
  // zone from the options counts before the one of the channel.
  const stored: Schedule = {
    channel: channel ?? null,
    zoneId: options.zonesDropdownOptions?.zoneId ?? channel?.zoneId ?? null,
    own: channel?.playlistItem?.playoutProperties ?? {},
  }
  /** Missing until somebody changes something. */
  const [changed, setChanged] = useState<Schedule>()
  const schedule = changed ?? stored
  // Lets the opener throw the changes away. The editor then shows the stored values again, and
  // onChange is not called for it.
  useImperativeHandle(ref, () => ({ cancel: () => setChanged(undefined) }))

  const fireOnChange = (changes: Partial<Schedule>) => {
    // Laid over what holds now, so the report is whole even if only the zone has changed. onChange
    // gets this object, because the state itself is new only at the next drawing.
    const next = { ...schedule, ...changes }
    setChanged(next)
    onChange(choiceOf(next))
  }
  const { channel: chosen } = schedule
  /** What the opener has said is about its own channel, and not about one that somebody chooses instead. */
  const isOpened = !channel || chosen?.id === channel.id
  // Of these hidings only hideAudio still holds once somebody has chosen another channel than the
  // opener's.
  const { playoutPropertiesOptions: hiding, zonesDropdownOptions: zones } = options
  const playout = {
    value: schedule.own,
    options: isOpened ? hiding : { hideAudio: hiding?.hideAudio },
    contentTags,
    channelId: schedule.channel?.id,
    isInheritedContent: schedule.channel?.playlistItem?.sourceType === RAZEnums.PlaylistSourceType.Folder,
    onChange: (own: PlayoutRecord) => fireOnChange({ own }),
  }
  // Another channel clears the zone and the own settings, which were made for the one before. The
  // key makes ChannelPlayout start afresh, so that defaults loaded for one channel can't show
  // under the next.
  return (
    <div className={styles.fields}>
      {options.showChannelList && (
        <ChannelField
          channel={chosen}
          isFixed={channel?.playlistItem !== undefined}
          onChange={(next) => fireOnChange({ channel: next, zoneId: null, own: {} })}
        />
      )}
      {chosen && (
        <ChannelPlayout
          key={chosen.id}
          {...playout}
          channel={chosen}
          inherited={chosen.playoutProperties ?? (isOpened ? options.playoutProperties : undefined)}
          zoneId={schedule.zoneId}
          isZoneFixed={isOpened && zones?.isDisabled}
          onChannelZoneChange={(zoneId) => fireOnChange({ zoneId })}
        />
      )}
      {!chosen && !options.showChannelList && (
        <ClmPlayoutProperties {...playout} inherited={options.playoutProperties} />
      )}
    </div>
  )
}

/**
 * Cuts the state down to what is reported: id and name of the channel, and null for parts that are
 * missing. Without a channel the zone is null as well, even if the options have named one.
 */
const choiceOf = ({ channel, zoneId, own }: Schedule): ScheduleChoice => ({
  channel: channel && { id: channel.id, name: channel.name },
  zoneId: channel && zoneId,
  displayProperties: own.displayProperties ?? null,
  schedule: own.schedule ?? null,
})

interface ChannelFieldProps {
  channel: EditedChannel | null
  /** What is in a playlist already stays there. */
  isFixed: boolean
  onChange(channel: EditedChannel | null): void
}

/**
 * A channel chosen here is passed on with id and name only, so it brings no playoutProperties
 * along. Emptying the field reports null.
 */
function ChannelField({ channel, isFixed, onChange }: ChannelFieldProps) {
  const label = t('COMMON.RESOURCES.CHANNEL', 'Channel')
  if (isFixed) return <Input label={label} value={channel?.name ?? ''} readOnly />
  return (
    <BrowseChannelTypeahead
      label={label}
      hint={!channel && t('PLAYOUT.LABELS.CHANNEL_HINT', 'Without a channel it stays in the library, for later.')}
      model={channel && { id: channel.id, name: channel.name ?? '', kind: 'channel' }}
      onChange={(next) => onChange(next && { id: next.id, name: next.name })}
      options={{ includeUnpublished: true, allowEmptyValue: true }}
    />
  )
}

interface ChannelPlayoutProps extends Omit<Parameters<typeof ClmPlayoutProperties>[0], 'inherited'> {
  channel: EditedChannel
  /** What is known already; the rest is read. */
  inherited: PlayoutRecord | undefined
  /**
   * Null as long as nobody has chosen one. The default zone then decides what is inherited, but it
   * is not reported as a choice.
   */
  zoneId: string | null
  isZoneFixed?: boolean
  onChannelZoneChange(zoneId: string): void
}

function ChannelPlayout({
  channel,
  inherited,
  zoneId,
  isZoneFixed,
  onChannelZoneChange,
  ...playout
}: ChannelPlayoutProps) {
  const readChannel = async (): Promise<{ inherited: PlayoutRecord; deviceTemplate?: DeviceTemplate }> => {
    // Saves the request when the opener knows the properties. The device template is then the one
    // that the channel brings along, if it has any.
    if (inherited) return { inherited, deviceTemplate: channel.deviceTemplate }
    const playlist = await playlistService.getPlaylistChannel(channel.id)
    return {
      inherited: playlistHelper.convertItemPlayoutProperties(getDefaultPlayout(playlist)),
      deviceTemplate: channel.deviceTemplate ?? playlist?.deviceTemplate,
    }
  }
  const { result: known, hasFailed, reload } = useLoaded(readChannel)
  if (hasFailed) {
    const text = t('PLAYOUT.ERRORS.CHANNEL', 'How this channel plays its contents didn’t load.')
    return <LoadFailure text={text} onTryAgain={reload} />
  }
  // Comes after the check for failure, since a reading that failed may have no result either and
  // would otherwise go on looking like one under way.
  if (!known) return <Skeleton height={128} borderRadius={20} />

  const zones = zonesOf(known.deviceTemplate)
  // If no zone is found for the id, the default one counts. If there is none of those either, the
  // channel's properties apply as they are.
  const zone = deviceTemplateHelper.findZonesByZoneId(zones, zoneId) ?? zones.find(({ isDefault }) => isDefault)
  const hasNoTurn = isSingleContentZone(zone)
  // What an item inherits may come from its folder, which counts more than the zone.
  const isSaid = channel.playlistItem !== undefined && inherited !== undefined
  // What a zone for a single content hides comes after the opener's options. It can hide more than
  // they do, but shows nothing that they hide.
  return (
    <>
      <ZoneChoice zones={zones} value={zoneId} disabled={isZoneFixed} onChange={onChannelZoneChange} />
      <ClmPlayoutProperties
        {...playout}
        inherited={isSaid ? inherited : getZonePlayoutProperties(known.inherited, zone)}
        options={{
          ...playout.options,
          ...(hasNoTurn && { hideScheduling: true, hideTransition: true, hideFrequency: true }),
        }}
      />
    </>
  )
}

/** What a zone doesn't say itself, it has from its channel. */
function getZonePlayoutProperties(channel: PlayoutRecord, zone: FullZone | undefined): PlayoutRecord {
  const defaults = zone?.settings?.defaultPlayoutProperties
  if (!defaults) return channel
  const { displayProperties, schedule } = playlistHelper.convertItemPlayoutProperties(defaults)
  // A channel with 20 seconds and a fade, under a zone that says only 45 seconds, gives 45 seconds
  // and the fade.
  return {
    displayProperties: { ...channel.displayProperties, ...filled(displayProperties) },
    schedule: { ...channel.schedule, ...filled(schedule) },
  }
}

/**
 * Leaves out empty values, 0 among them, before the zone is laid over the channel. Otherwise a
 * zone with a duration of 0 would cover the channel's 20. It works one level deep: a nested object
 * is kept as a whole.
 */
const filled = <Values extends object>(values: Values): Partial<Values> =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value)) as Partial<Values>
