import { useEffect, useState } from 'react'
import { readChannelZones } from '~/data/playlists/channel-zones'
import type { FullZone } from '~/data/playlists/device-template'
import { ComboBox } from '~/kit/fields/combo-box'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ZoneChoice } from '~/parts/playlists/zone-field'
import { t } from '~/platform/texts/texts'
import { readShowingChannels, type ShowingChannel } from './preview-channels'
import * as styles from './preview-toolbar.css'

/** Nobody chooses a channel for a content that none shows. */
export function useIsShownByChannels(contentId: string | undefined): boolean {
  const [shown, setShown] = useState<{ contentId?: string; isShown: boolean }>()
  useEffect(() => {
    let isWanted = true
    readShowingChannels(contentId).then(
      ({ length }) => isWanted && setShown({ contentId, isShown: length > 0 }),
      // Perhaps there are some: the search says what is wrong.
      () => isWanted && setShown({ contentId, isShown: true }),
    )
    return () => {
      isWanted = false
    }
  }, [contentId])
  return shown?.contentId === contentId && shown?.isShown === true
}

interface ChannelSizeProps {
  contentId: string | undefined
  /** Nothing while it is the whole screen. */
  onZone(zone: FullZone | undefined): void
}

/** A channel that shows the content, and its part of the screen. */
export function ChannelSize({ contentId, onZone }: ChannelSizeProps) {
  const [channel, setChannel] = useState<ShowingChannel | null>(null)
  const onChannelChange = (next: ShowingChannel | null) => {
    setChannel(next)
    onZone(undefined)
  }
  return (
    <div className={styles.choices}>
      <ComboBox<ShowingChannel>
        label={t('COMMON.RESOURCES.CHANNEL', 'Channel')}
        placeholder={t('CHANNELS.LABELS.SEARCH', 'Name of a channel')}
        value={channel}
        onChange={(chosen) => onChannelChange(chosen && 'zoneIds' in chosen ? chosen : null)}
        retrieveItemsAsync={(keywords) => readShowingChannels(contentId, keywords)}
        allowEmptyValue
      />
      {channel && <ChannelZone key={channel.id} channel={channel} onZone={onZone} />}
    </div>
  )
}

function ChannelZone({ channel, onZone }: { channel: ShowingChannel; onZone: ChannelSizeProps['onZone'] }) {
  const [zoneId, setZoneId] = useState<string>()
  const show = (zone: FullZone) => {
    setZoneId(zone.zoneId)
    onZone(zone)
  }
  const readZones = async () =>
    (await readChannelZones(channel)).filter((zone) => channel.zoneIds.includes(zone.zoneId))
  const { result: zones = [] } = useLoaded(readZones, (loaded) => {
    const [first] = loaded ?? []
    if (first) show(first)
  })
  return <ZoneChoice zones={zones} value={zoneId} onChange={(_, zone) => show(zone)} />
}
