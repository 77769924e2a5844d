import { Image, Pencil, Plus, Trash2, Undo2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type CSSProperties, type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { channelHelper } from '~/data/channels/channel-helper'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { FullZone } from '~/data/playlists/device-template'
import { deviceTemplateHelper } from '~/data/playlists/device-template-helper'
import type { Playlist, PlaylistItem } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { wideStack } from '~/kit/styles/arranging.css'
import { PlayoutPropertiesPopover } from '~/parts/playlists/playout-popover'
import { LoadFailure } from '~/parts/screens/load-failure'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { criteriaHelper } from '~/platform/requests/criteria'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { useOpenChannel } from '../editor/open-channel'
import { ApprovalFlag } from './items/item-columns'
import { RazApprovalPopover } from './items/approval/approval-popover'
import { findShownChange } from './items/approval/approvals'
import { ChangesSwitch } from './items/approval/changes-switch'
import { openItem } from './open-item'
import { toPreviewItem } from './preview/preview-items'
import { Slide } from './preview/slide'
import { hasAnswer, useSeenAnswerTo } from './seen-answers'
import { useFollowing } from './use-following'
import { useZoneActions } from './zone-actions'
import { useContentChanges } from './zone-content-changes'
import * as styles from './zone-content.css'
import { countRequests } from './zones'

interface Props {
  playlist: Playlist
  zone: FullZone
}

/** A zone that shows one content all the time. */
export function PlaylistZoneContent({ playlist, zone }: Props) {
  const waitingCount = countRequests(playlist, zone)
  const [chosen, setChosen] = useState(true)
  const isWithChanges = waitingCount > 0 && chosen
  return (
    <div className={wideStack}>
      {waitingCount > 0 && <ChangesSwitch isWithChanges={chosen} onChange={setChosen} waitingCount={waitingCount} />}
      <p className={styles.hint}>{deviceTemplateHelper.getPlaylistZoneResolutionInfo(zone)}</p>
      <ShownItem key={String(isWithChanges)} {...{ playlist, zone, isWithChanges }} />
    </div>
  )
}

const ShownItem = observer(function ShownItem({ playlist, zone, isWithChanges }: Props & { isWithChanges: boolean }) {
  const open = useOpenChannel()
  const {
    result: loaded,
    hasFailed,
    reload,
  } = useFollowing(playlist.updatedAt, () =>
    readItems(playlist.id, zone.zoneId, { isWithChanges, isApprover: channelHelper.mayApprove(open.shown) }),
  )
  const refresh = () => {
    reload()
    void open.playlist.read()
  }
  useLibraryChanges(refresh)
  const item = loaded?.item
  const { act } = useZoneActions(zone, item !== undefined)

  if (hasFailed) {
    return (
      <LoadFailure text={t('PLAYLISTS.ERRORS.ZONE_CONTENT', 'Failed to get the content item')} onTryAgain={reload} />
    )
  }
  if (!loaded)
    return (
      <ZoneFrame zone={zone}>
        <Skeleton height="100%" />
      </ZoneFrame>
    )
  const request = loaded.changed && <Request item={loaded.changed} isOnShow={loaded.changed.id === item?.id} />
  if (!item) {
    return (
      <>
        {request}
        <EmptyState
          title={t('PLAYLISTS.LABELS.EMPTY_ZONE', 'Nothing yet')}
          text={t(
            'PLAYLISTS.LABELS.EMPTY_ZONE_HINT',
            'This part of the screen stays empty until you choose what it shows.',
          )}
          buttonText={t('PLAYLISTS.ACTIONS.ADD_CONTENT', 'Add Content')}
          buttonIcon={Plus}
          onButtonClick={permissionHelper.hasLibraryAccess() ? () => act('add') : undefined}
        />
      </>
    )
  }
  const edit = () => openItem(item, { channel: open.shown, playlist, zone, isSingle: true }).then(refresh)
  return (
    <>
      <ZoneFrame zone={zone}>
        <Slide
          key={`${item.contentId} ${item.contentUpdatedAt}`}
          item={toPreviewItem(item, playlist)}
          isPlaying={false}
          onEnd={() => {}}
        />
      </ZoneFrame>
      <ItemBar
        {...{ item, zone, playlist, isWithChanges, request }}
        onReplace={() => act('replace')}
        onEdit={() => void edit()}
      />
    </>
  )
})

/** As large as the zone at most, and all of it in sight. */
const ZoneFrame = ({ zone: { width = 16, height = 9 }, children }: { zone: FullZone; children: ReactNode }) => (
  <div
    className={styles.frame}
    style={{ '--ratio': width / (height || 1), '--width': width > 16 ? `${width}px` : '100%' } as CSSProperties}
  >
    {children}
  </div>
)

interface BarProps extends Props {
  item: PlaylistItem
  isWithChanges: boolean
  request: ReactNode
  onReplace(): void
  onEdit(): void
}

/** What it is, how it is shown, and what people can do about it. */
const ItemBar = observer(function ItemBar({
  item,
  zone,
  playlist,
  isWithChanges,
  request,
  onReplace,
  onEdit,
}: BarProps) {
  const { shown } = useOpenChannel()
  const isApprover = channelHelper.mayApprove(shown)
  const { isBusy, remove, approval } = useContentChanges(item)
  const change = isWithChanges ? findShownChange(item, undefined, isApprover) : undefined
  const isOwnRequest =
    change?.status === RAZEnums.ChangeSetStatus.Pending &&
    change.createdByUserId === permissionHelper.getCurrentUserId()
  return (
    <div className={styles.bar} aria-busy={isBusy}>
      <span className={styles.words}>
        <bdi className={styles.name}>{readableName(item.name)}</bdi>
        <PlayoutPropertiesPopover item={item} zone={zone} channel={playlist} />
      </span>
      {request}
      <span className={styles.buttons}>
        {!isWithChanges && (
          <Button category="blind" size="small" icon={Trash2} isNegative loading={isBusy} onClick={() => void remove()}>
            {t('COMMON.ACTIONS.REMOVE', 'Remove')}
          </Button>
        )}
        {isOwnRequest && !isApprover && (
          <Button
            category="blind"
            size="small"
            icon={Undo2}
            loading={isBusy}
            onClick={() => approval.onApprovalUndo(change.id)}
          >
            {t('APPROVALS.ACTIONS.UNDO', 'Take it back')}
          </Button>
        )}
        <Button category="secondary" size="small" icon={Pencil} onClick={onEdit}>
          {t('COMMON.ACTIONS.EDIT', 'Edit')}
        </Button>
        {permissionHelper.hasLibraryAccess() && (
          <Button size="small" icon={Image} onClick={onReplace}>
            {t('COMMON.ACTIONS.REPLACE', 'Replace')}
          </Button>
        )}
      </span>
    </div>
  )
})

/** What has become of a request, or that it still waits. It may be about another content than the one on show. */
const Request = observer(function Request({ item, isOnShow }: { item: PlaylistItem; isOnShow: boolean }) {
  const { shown } = useOpenChannel()
  const isApprover = channelHelper.mayApprove(shown)
  const { approval } = useContentChanges(item)
  const change = findShownChange(item, undefined, isApprover)
  useSeenAnswerTo(item, change !== undefined)
  if (!change) return null
  return (
    <span className={styles.request}>
      {!isOnShow && <bdi>{readableName(item.name)}</bdi>}
      <RazApprovalPopover name={`‘${item.name}’`} approval={change} isApprover={isApprover} {...approval}>
        <ApprovalFlag status={change.status} />
      </RazApprovalPopover>
    </span>
  )
})

interface Look {
  isWithChanges: boolean
  isApprover: boolean
}

/** The content on show, and the one with changes of which people should hear. Whoever asks for some also hears the answer. */
async function readItems(channelId: string, zoneIds: string, { isWithChanges, isApprover }: Look) {
  const read = async (includePending: boolean) => {
    const criteria = criteriaHelper.createCriteria({ limit: 1, filters: { zoneIds } })
    return (await playlistService.getPlaylistItems(channelId, includePending, criteria)).items[0]
  }
  const [item, changed] = await Promise.all([read(isWithChanges), isWithChanges || isApprover ? undefined : read(true)])
  if (isWithChanges) return { item, changed: item }
  return { item, changed: changed && hasAnswer(changed) ? changed : undefined }
}

const { ContentPublish, ContentUpdate } = ConsoleEventEnums.Library

/** Any of them may concern this zone: only the server knows. */
function useLibraryChanges(onChange: () => void): void {
  const tell = useEffectEvent(onChange)
  useEffect(
    () =>
      clmLibraryService.subscribe(({ type, state }) => {
        if (state === 'success' && (type === ContentPublish || type === ContentUpdate)) tell()
      }),
    [],
  )
}
