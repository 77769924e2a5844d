import { CalendarDays } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import type { Channel } from '~/data/channels/channel'
import { channelHelper } from '~/data/channels/channel-helper'
import type { Playlist } from '~/data/playlists/playlist'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Icon } from '~/kit/icons/icon'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { row, wideStack } from '~/kit/styles/arranging.css'
import { describePlayoutDates } from '~/parts/playlists/playout-summary'
import { LoadFailure } from '~/parts/screens/load-failure'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { useFollowing } from '../use-following'
import { ItemStrip } from './item-strip'
import { type PreviewItem, readPreviewItems } from './preview-items'

export interface PlayedProps {
  channel: Channel
  /** What a subscribed channel doesn't have. */
  playlist: Playlist | undefined
}

interface Props extends PlayedProps {
  /** Draws the item on show. */
  children(shown: Shown): ReactNode
  /** What there is to read about it, below all of them. */
  renderArticle?(item: PreviewItem): ReactNode
}

interface Shown {
  items: readonly PreviewItem[]
  place: number
  item: PreviewItem
  setPlace(place: number): void
  reload(): void
}

/** Reads all that plays, and lets people choose which of it they see. */
export function PlayedItems({ channel, playlist, children, renderArticle }: Props) {
  const {
    result: items,
    hasFailed,
    reload,
  } = useFollowing(playlist?.updatedAt, () => readPreviewItems(channel, playlist))
  const [chosen, setChosen] = useState(0)
  if (!items) {
    return hasFailed ? (
      <LoadFailure title={t('PLAYLISTS.PREVIEW.NOT_LOADED', 'The preview didn’t load')} onTryAgain={reload} />
    ) : (
      <Skeleton height={420} borderRadius={28} />
    )
  }
  const place = Math.min(chosen, items.length - 1)
  const item = items[place]
  const days = item && describePlayoutDates(item.playout.schedule)
  if (!item) {
    return (
      <EmptyState
        size="big"
        title={t('PLAYLISTS.PREVIEW.EMPTY', 'Nothing plays these days')}
        text={t('PLAYLISTS.PREVIEW.EMPTY_HINT', 'What is switched off, over or still to come isn’t shown here.')}
      >
        {playlist && channelHelper.mayEdit(channel) && (
          <Button href={routerService.getHref('channels.edit.playlist.edit', { id: channel.id }) ?? undefined}>
            {t('PLAYLISTS.ACTIONS.FILL', 'Add contents')}
          </Button>
        )}
      </EmptyState>
    )
  }
  return (
    <div className={wideStack}>
      {children({ items, place, item, setPlace: setChosen, reload })}
      {items.length > 1 && <ItemStrip items={items} place={place} onChoose={setChosen} />}
      {days && (
        <p className={row}>
          <Icon path={CalendarDays} size={20} />
          <bdi>{days}</bdi>
        </p>
      )}
      {renderArticle?.(item)}
    </div>
  )
}
