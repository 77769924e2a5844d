import { getChannelPicture } from '~/data/channels/channel-picture'
import { translateChannelType } from '~/data/channels/labels'
import type { ChannelAllocation } from '~/data/library/library'
import { libraryService } from '~/data/library/library-service'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { stack } from '~/kit/styles/arranging.css'
import { RecordIcon } from '~/parts/records/record-icon'
import { LoadFailure } from '~/parts/screens/load-failure'
import { modalService } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { findState, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

interface Props {
  contentId: string
  /** Called before another screen opens. */
  onLeave(): void
}

/** The channels that show a content. Each leads to the page where it is changed. */
export function ChannelsTab({ contentId, onLeave }: Props) {
  const { result, hasFailed, reload } = useLoaded(() =>
    libraryService.getContentChannels(
      contentId,
      criteriaHelper.withFilters({ maxResults: 200 }, { includesourceobject: true }),
    ),
  )
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  if (!result) return <Skeleton height={240} borderRadius={12} />
  if (result.items.length === 0) {
    return <EmptyState text={t('LIBRARY.LABELS.NO_CHANNELS', 'No channel shows this content yet.')} />
  }
  return (
    <ul className={stack}>
      {result.items.map((allocation) => (
        <li key={allocation.id}>
          <ChannelRow allocation={allocation} onLeave={onLeave} />
        </li>
      ))}
    </ul>
  )
}

function ChannelRow({ allocation, onLeave }: { allocation: ChannelAllocation; onLeave(): void }) {
  const { channelId, channelName, channelType, channel } = allocation
  const page = findState(`channels.edit.${translateChannelType(channelType).toLowerCase()}`, { id: channelId })
  const onChannelClick = async () => {
    const isConfirmed = await modalService.confirm({
      title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
      content: t(
        'LIBRARY.LABELS.BROWSE_AWAY',
        'You are about to browse away from this page. Any unsaved changes you have will be lost. Do you wish to proceed?',
      ),
    })
    if (!isConfirmed || !page) return
    onLeave()
    void routerService.goTo(page)
  }
  return (
    <ListItem
      title={channelName}
      subtitle={translateChannelType(channelType)}
      onClick={page && (() => void onChannelClick())}
    >
      <RecordIcon kind="channel" icon={{ thumbnail: channel && getChannelPicture(channel) }} />
    </ListItem>
  )
}
