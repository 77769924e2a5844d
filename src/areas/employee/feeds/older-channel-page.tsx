/*
 * Shows a channel with its header, a box for writing and its posts, for servers that don't know
 * channels as feeds. The channel is loaded first, and its name then sets the page title, the
 * navigation bar and the view count. The posts don't wait for it, as they need only the id from
 * the address. Adding content in the header raises a counter in the page, which makes the list
 * start again.
 */
import { useCurrentStateAndParams } from '@uirouter/react'
import { Plus, Settings } from 'lucide-react'
import { useEffect, useState } from 'react'
import { analyticsService } from '~/data/analytics/analytics-service'
import type { Channel } from '~/data/channels/channel'
import { getChannelPicture } from '~/data/channels/channel-picture'
import { browseNavbarService } from '~/data/navigation/navbar-service'
import { readPostsOfChannel } from '~/data/posts/post-lists'
import { publishingService } from '~/data/publishing/publishing-service'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { EmployeePage } from '~/kit/layout/employee-page'
import { HeroCard } from '~/kit/layout/hero-card'
import { usePageTitle } from '~/kit/layout/page-title'
import { useLoaded } from '~/kit/layout/use-loaded'
import { usePicture } from '~/kit/media/use-picture'
import { feedTint } from '~/parts/feeds/feed-tint'
import { PostList } from '~/parts/posts/post-list'
import { QuickPostBox } from '~/parts/posts/quick-post-box'
import { RecordFailure } from '~/parts/screens/record-failure'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { isQuickPostAvailable } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'
import { addContent, canAddContent } from './add-content'
import { FeedHeaderSkeleton } from './feed-header'

/** A channel as older servers know it: something that plays, and that people can read too. */
export default function OlderChannelPage() {
  const { chid = '', cgid }: { chid?: string; cgid?: string | null } = useCurrentStateAndParams().params
  // The key starts the component afresh for another channel, so that neither the loaded channel
  // nor the counter carries over from the last one.
  return <BrowseChannel key={chid} channelId={chid} groupId={cgid} />
}

function BrowseChannel({ channelId, groupId }: { channelId: string; groupId?: string | null }) {
  // Until the channel arrives it is undefined, and the header's skeleton holds its place.
  const { result: channel, failure, hasFailed, reload } = useLoaded(() => readChannel(channelId))
  /** Goes up when the posts are to be read again. */
  const [round, setRound] = useState(0)
  const name = channel?.name
  usePageTitle(name)
  // Waits for the name, so a channel that fails to load is not counted as viewed. Reloading the
  // same channel under the same name doesn't count again, since neither dependency changes; a new
  // name does.
  useEffect(() => {
    if (!name) return
    browseNavbarService.setView({ title: name })
    countView(channelId)
  }, [channelId, name])
  if (hasFailed) return <RecordFailure isPage failure={failure} onTryAgain={reload} />

  const mayWrite = permissionHelper.isChannelEditorFromChannel(channel) && isQuickPostAvailable()
  return (
    <EmployeePage tint={feedTint(channel)}>
      {channel ? <ChannelHeader channel={channel} onAdd={() => setRound(round + 1)} /> : <FeedHeaderSkeleton />}
      {mayWrite && <QuickPostBox publishTo={{ id: channelId }} publishToReadOnly />}
      <VisuallyHidden as="h2">{t('EMPLOYEEAPP.CHANNELS.TABS.POSTS', 'Posts')}</VisuallyHidden>
      <PostList
        key={round}
        aria-label={t('EMPLOYEEAPP.CHANNELS.TABS.POSTS', 'Posts')}
        readPosts={(place) => readPostsOfChannel(channelId, place)}
        context={{ channelId, groupId }}
        takesNew="inOrder"
      />
    </EmployeePage>
  )
}

/**
 * Is drawn only with a loaded channel. The page behind onAdd uses its counter as the key of the
 * post list: going from 0 to 1 discards the old list and mounts one that reads from the beginning.
 */
function ChannelHeader({ channel, onAdd }: { channel: Channel; onAdd(): void }) {
  const picture = usePicture(getChannelPicture(channel, 'image-high'))
  // False for those who may not edit, otherwise the address of the settings, so one value both
  // decides whether the button appears and says where it leads.
  const editor =
    permissionHelper.isChannelEditorFromChannel(channel) &&
    routerService.getHref('channels.edit.playlist', { id: channel.id })
  return (
    <HeroCard headingTag="h1" title={channel.name} lead={channel.caption} imageSrc={picture.url}>
      {canAddContent(channel) && (
        <Button
          category="onDeep"
          icon={Plus}
          onClick={() => void addContent(channel).then((isDone) => isDone && onAdd())}
        >
          {t('EMPLOYEEAPP.CHANNELS.ACTIONS.ADD_CONTENT', 'Add content')}
        </Button>
      )}
      {editor && (
        <IconButton
          category="overlay"
          icon={Settings}
          href={editor}
          iconA11yMessage={t('COMMON.LABELS.SETTINGS', 'Settings')}
        />
      )}
    </HeroCard>
  )
}

/**
 * Asks for the source together with its channel object. An answer without one is turned into an
 * error, because the page takes a missing channel for one that is still loading and would show the
 * skeleton for ever.
 */
async function readChannel(channelId: string): Promise<Channel> {
  const { channel } = await publishingService.getSource(channelId, {
    filters: [{ key: 'includesourceobject', value: true }],
  })
  if (!channel) throw new Error('This is no channel.')
  return channel
}

/** For reports about channels. Nobody waits for it. */
function countView(channelId: string): void {
  // The type is fixed, whatever channel is shown.
  const event = {
    eventName: AnalyticsEnum.ConnectEvent.ViewChannel,
    origin: 'connect',
    metaData: [
      { key: 'channelId', value: channelId },
      { key: 'channelType', value: 'playlist' },
    ],
  }
  // The empty catch keeps a failed count from surfacing as an unhandled rejection; the page goes
  // on without it.
  analyticsService.createAnalyticsEvent(event).catch(() => {})
}
