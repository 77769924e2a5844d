import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { channelHelper } from '~/data/channels/channel-helper'
import { zonesOf } from '~/data/playlists/channel-zones'
import type { Playlist } from '~/data/playlists/playlist'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton } from '~/kit/feedback/skeleton'
import { ScreenView } from '~/kit/layout/screen-view'
import { wideStack } from '~/kit/styles/arranging.css'
import { radii } from '~/kit/styles/tokens'
import { ZoneChoice } from '~/parts/playlists/zone-field'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { useOpenChannel } from '../editor/open-channel'
import { PlaylistItemsTable } from './items/playlist-items-table'
import * as styles from './playlist-edit.css'
import { createSeenAnswers, SeenAnswersContext } from './seen-answers'
import { findZone, layoutId, placeOf, showZone } from './zones'

/** What a playlist plays: one list, or the zones of its displays. */
export const EditPlaylistEdit = observer(function EditPlaylistEdit() {
  const { playlist } = useOpenChannel()
  const { item, failure } = playlist
  const answers = useAnswersUntilLeaving()
  const isOld = item !== undefined && failure !== undefined
  useEffect(() => {
    if (isOld) notificationHelper.showError(t('PLAYLISTS.ERRORS.LOAD', 'Error retrieving playlist channel.'))
  }, [isOld])

  if (!item) {
    return failure === undefined ? (
      <LoadingItems />
    ) : (
      <LoadFailure
        title={t('PLAYLISTS.ERRORS.NOT_LOADED', 'This playlist didn’t load')}
        onTryAgain={() => void playlist.read()}
      />
    )
  }
  return (
    <SeenAnswersContext value={answers}>
      {zonesOf(item.deviceTemplate).length > 0 ? <Zones playlist={item} /> : <PlaylistItemsTable />}
    </SeenAnswersContext>
  )
})
export default EditPlaylistEdit

/** In the places of the large button and of the first items. */
const LoadingItems = () => (
  <div role="status" aria-busy className={wideStack}>
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    <Skeleton width={160} height={48} borderRadius={radii.full} />
    {Array.from({ length: 6 }, (_, index) => (
      <Skeleton key={index} height={56} borderRadius={radii.lg} />
    ))}
  </div>
)

/** Editors have read them by then. */
function useAnswersUntilLeaving() {
  const { id, shown, playlist } = useOpenChannel()
  const [answers] = useState(() => createSeenAnswers(id))
  useEffect(
    () => () => {
      if (answers.dismiss()) void playlist.read()
    },
    [answers, playlist],
  )
  return channelHelper.mayApprove(shown) ? undefined : answers
}

/** Leads from zone to zone, by way of the drawing that shows all of them. */
function Zones({ playlist }: { playlist: Playlist }) {
  const { zoneid } = useCurrentStateAndParams().params
  const { playlist: open } = useOpenChannel()
  const shownId = findZone(playlist, zoneid)?.zoneId ?? layoutId
  const isThere = zoneid === shownId
  const leadOn = useEffectEvent(() => routerService.makeWayFor(placeOf(playlist.id, shownId)))
  useEffect(() => {
    if (!isThere) leadOn()
  }, [isThere])

  const drawing = {
    zoneId: layoutId,
    name: t('PLAYLISTS.LABELS.WHOLE_SCREEN', 'The whole screen'),
    type: RAZEnums.ZoneType.Content,
  }
  return (
    <>
      <div className={styles.zoneField}>
        <ZoneChoice
          zones={[drawing, ...zonesOf(playlist.deviceTemplate)]}
          value={shownId}
          onChange={(zoneId) => {
            showZone(playlist.id, zoneId)
            // The zone shows at once, and its counts follow.
            void open.read()
          }}
        />
      </div>
      {isThere && <ScreenView />}
    </>
  )
}
