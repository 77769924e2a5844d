import { EllipsisVertical } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { FullZone } from '~/data/playlists/device-template'
import { deviceTemplateHelper } from '~/data/playlists/device-template-helper'
import type { Playlist, PlaylistItem } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { IconButton } from '~/kit/buttons/icon-button'
import { Pressable } from '~/kit/buttons/pressable'
import { useSize } from '~/kit/layout/use-size'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
import { getDrawnZones, TemplateDrawing } from '~/parts/playlists/template-drawing'
import { ZoneSign } from '~/parts/playlists/template-preview'
import { nameOfZone } from '~/parts/playlists/zone-field'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { itemCount } from '~/platform/texts/item-count'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { duration } from '~/platform/time/format'
import { useOpenChannel } from '../editor/open-channel'
import * as styles from './layout-overview.css'
import { useFollowing } from './use-following'
import { useZoneActions } from './zone-actions'
import { getZoneHref } from './zones'

const { Content } = RAZEnums.ZoneType

/** The displays of a channel, true to scale. Each of their zones leads to what it shows. */
export const PlaylistLayoutOverview = observer(function PlaylistLayoutOverview({ playlist }: { playlist: Playlist }) {
  const { deviceTemplate: template } = playlist
  const { result: contents, hasFailed, reload } = useFollowing(playlist.updatedAt, () => readShownContents(playlist))
  const { ref, size } = useSize()
  if (!template) return null

  const target = deviceTemplateHelper.getLayoutTarget(deviceTemplateHelper.getLayout(template.layouts))
  const scale = target ? size.width / target.width : 0
  const isKnown = contents !== undefined
  const contentIn = ({ zoneId }: FullZone) => contents?.find((item) => item.zoneId === zoneId)
  return (
    <div className={styles.overview}>
      <div ref={ref} className={styles.drawing}>
        <TemplateDrawing
          template={template}
          renderZone={(zone) => (
            <ZoneBox
              zone={zone}
              height={Math.round((zone.height ?? 0) * scale)}
              content={contentIn(zone)}
              isKnown={isKnown}
            />
          )}
        />
      </div>
      {hasFailed && (
        <LoadFailure
          text={t('PLAYLISTS.ERRORS.ZONE_CONTENTS', 'What the zones show didn’t load.')}
          onTryAgain={reload}
        />
      )}
      <ul className={styles.zones}>
        {getDrawnZones(template).map((zone) => (
          <ZoneRow key={zone.zoneId} zone={zone} content={contentIn(zone)} isKnown={isKnown} />
        ))}
      </ul>
    </div>
  )
})

/** Of zones that show one content, with what waits for a yes. */
async function readShownContents({ id, deviceTemplate }: Playlist): Promise<PlaylistItem[]> {
  const zoneIds = (deviceTemplate?.zones ?? []).filter(({ type }) => type === Content).map(({ zoneId }) => zoneId)
  if (zoneIds.length === 0) return []
  const criteria = criteriaHelper.createCriteria({ limit: 100, filters: { zoneIds: zoneIds.join(',') } })
  return (await serviceUtils.getAllItemsPaged(playlistService.getPlaylistItems, id, true, criteria)).items
}

/** Pixels that a name needs. */
const nameHeight = 52
/** Pixels that a name and a menu need. */
const menuHeight = 200
/** What is lower can't be hit; the rows below lead there too. */
const touchHeight = 24

interface ZoneProps {
  zone: FullZone
  /** Of a zone that shows only one. */
  content: PlaylistItem | undefined
  /** Whether it has been read what such zones show. */
  isKnown: boolean
}

function ZoneBox({ zone, height, ...known }: ZoneProps & { height: number }) {
  const { id } = useOpenChannel()
  const name = nameOfZone(zone)
  const url = known.content?.thumbnailURL
  const picture = url && <img className={styles.picture} src={url} alt="" draggable={false} />
  if (height < touchHeight) return picture
  return (
    <>
      {picture}
      <Pressable href={getZoneHref(id, zone.zoneId)} aria-label={name} className={styles.box}>
        {height > nameHeight && <bdi className={styles.boxName}>{name}</bdi>}
      </Pressable>
      {height > menuHeight && <ZoneMenu zone={zone} {...known} className={styles.boxMenu} />}
    </>
  )
}

function ZoneRow({ zone, ...known }: ZoneProps) {
  const { id } = useOpenChannel()
  return (
    <li className={styles.row}>
      <ZoneSign zone={zone} />
      <span className={styles.words}>
        <Pressable href={getZoneHref(id, zone.zoneId)} className={styles.name}>
          <bdi>{nameOfZone(zone)}</bdi>
        </Pressable>
        <bdi className={styles.fill}>{known.content ? readableName(known.content.name) : describeFill(zone)}</bdi>
      </span>
      <ZoneMenu zone={zone} {...known} className={styles.menu} />
    </li>
  )
}

function ZoneMenu({ zone, content, isKnown, className }: ZoneProps & { className: string }) {
  const name = nameOfZone(zone)
  const { entries, act } = useZoneActions(zone, isKnown ? content !== undefined : undefined)
  if (entries.length === 0) return null
  return (
    <LazyMenu
      title={name}
      align="end"
      items={entries}
      onAction={act}
      renderButton={(trigger) => (
        <IconButton
          {...trigger}
          category="blindSubtle"
          size="small"
          icon={EllipsisVertical}
          iconA11yMessage={t('PLAYLISTS.LABELS.ZONE_ACTIONS', 'What can be done with {{name}}', { name })}
          className={className}
        />
      )}
    />
  )
}

function describeFill({ type, totalItems = 0, totalDuration = 0 }: FullZone): string {
  if (totalItems === 0) return t('PLAYLISTS.LABELS.EMPTY_ZONE', 'Nothing yet')
  const count = itemCount(totalItems, type === RAZEnums.ZoneType.Ticker ? 'text' : 'content')
  return totalDuration > 0 ? `${count}, ${duration(totalDuration)}` : count
}
