import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { Channel } from '~/data/channels/channel'
import { channelActionHelper } from '~/data/channels/channel-action-helper'
import { readChannelType } from '~/data/channels/labels'
import type { Playlist } from '~/data/playlists/playlist'
import { Button } from '~/kit/buttons/button'
import { PageSection } from '~/kit/layout/page-parts'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { LoadingForm } from '~/parts/editing/editor-states'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { isOverviewComplete, readOverview, saveLiveOverview, savePlaylistOverview } from './channel-overview'
import * as styles from './editor-page.css'
import { useOpenChannel } from './open-channel'
import { EditChannelOverviewForm } from './overview-form'
import { PublicLinkField } from './public-link-field'

/** The settings of a channel itself: its name, its place, its groups, its screen. */
export default observer(function EditPlaylistOverview() {
  const { shown, playlist } = useOpenChannel()
  if (readChannelType(shown.type) !== RAZEnums.ChannelType.Playlist) return <Overview channel={shown} />
  if (playlist.item) return <Overview channel={shown} playlist={playlist.item} />
  if (playlist.failure === undefined) return <LoadingForm fields={5} />
  // Without its layout and its colour, the form would save the channel without them.
  return (
    <LoadFailure
      text={t('PLAYLISTS.ERRORS.NOT_LOADED', 'This playlist didn’t load')}
      onTryAgain={() => void playlist.read()}
    />
  )
})

const Overview = observer(function Overview({ channel, playlist }: { channel: Channel; playlist?: Playlist }) {
  const save = playlist ? savePlaylistOverview : saveLiveOverview
  const [draft] = useState(() => createDraft(readOverview(channel, playlist), (change) => save(channel.id, change)))
  const isOwn = channel.origin === null
  const onDeleteClick = async () => {
    if (!(await channelActionHelper.deleteChannel(channel))) return
    // There is nothing left that could be saved.
    draft.undo()
    void routerService.goTo({ state: 'channels.directory' }, { location: 'replace' })
  }
  return (
    <div className={form}>
      <EditChannelOverviewForm channel={channel} draft={draft} isPlaylist={playlist !== undefined && isOwn} />
      {isOwn && <PublicLinkField channel={channel} />}
      <PageSection
        title={
          isOwn
            ? t('CHANNELS.LABELS.DELETE', 'Delete this channel')
            : t('CHANNELS.LABELS.UNSUBSCRIBE', 'Unsubscribe from this channel')
        }
      >
        <p>{t('CHANNELS.LABELS.DELETE_HINT', 'It goes from all people and displays that it is published to.')}</p>
        <Button category="destructive" className={styles.deleteButton} onClick={() => void onDeleteClick()}>
          {isOwn ? t('COMMON.ACTIONS.DELETE', 'Delete') : t('CHANNELS.ACTIONS.UNSUBSCRIBE', 'Unsubscribe')}
        </Button>
      </PageSection>
      <DraftSaveBar draft={draft} isDisabled={!isOverviewComplete(draft.model)} />
    </div>
  )
})
