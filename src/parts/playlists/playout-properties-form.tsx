import { playlistHelper } from '~/data/playlists/playlist-helper'
import type { PlaylistItem } from '~/data/playlists/playlist'
import { getPlayout, type PlayoutDefaults } from '~/data/playlists/playout'
import type { PlayoutProperty } from '~/data/playlists/playout-property'
import { text } from '~/kit/styles/text.css'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import { ClmPlayoutDisplayProperties } from './playout-display-properties'
import { ClmPlayoutScheduling } from './playout-scheduling'
import * as styles from './playout.css'

interface Props extends PlayoutDefaults {
  /** What is set for this one alone. */
  value: PlayoutProperty
  /** What it has from its folder, or from whatever else is above it. Zone and channel fill in the rest. */
  inherited?: PlayoutProperty | null
  /** What plays. Without one the properties are those of a folder, or of a whole channel. */
  item?: Partial<PlaylistItem>
  channelId?: string
  /** False for what has neither days nor hours nor displays of its own. */
  showScheduling?: boolean
  /** Whether it can be heard. */
  showAudio?: boolean
  onChange: (value: PlayoutProperty) => void
}

/** How something plays. Each field names what holds as long as it is empty. */
export function PlayoutPropertiesForm({
  value,
  inherited,
  item,
  channelId,
  zone,
  channel,
  showScheduling = true,
  showAudio = false,
  onChange,
}: Props) {
  const byDefault = getPlayout(
    { inheritedPlayoutProperties: inherited ?? undefined, contentDuration: item?.contentDuration },
    { zone, channel },
  )
  const [own, usual] = [value, byDefault].map(playlistHelper.convertItemPlayoutProperties)
  const change = (changes: Partial<typeof own>) => {
    if (own) onChange(playlistHelper.joinPlayoutProperties({ ...own, ...changes }))
  }
  return (
    <div className={styles.fields}>
      <ClmPlayoutScheduling
        value={own?.schedule}
        inherited={usual?.schedule}
        ownLength={byDefault.length === 'unknown' ? t('PLAYOUT.LABELS.DYNAMIC', 'DYNAMIC') : byDefault.duration}
        contentTags={item?.contentTags}
        channelId={channelId}
        isInheritedContent={item?.sourceType === RAZEnums.PlaylistSourceType.Folder}
        hideDates={!item}
        onlyDuration={!showScheduling}
        onChange={(schedule) => change({ schedule })}
      />
      <h3 className={text.heading6}>{t('PLAYOUT.LABELS.DISPLAY_PROPERTIES', 'Display properties')}</h3>
      <ClmPlayoutDisplayProperties
        value={own?.displayProperties}
        inherited={usual?.displayProperties}
        hideAudio={!showAudio}
        onChange={(displayProperties) => change({ displayProperties })}
      />
    </div>
  )
}
