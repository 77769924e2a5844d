import type { SearchHit } from '~/data/search/global-search-mapper'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { Button } from '~/kit/buttons/button'
import { FollowButton, JoinButton } from '~/parts/feeds/follow-button'
import { useFeedChannel } from '~/parts/posts/writing/lookups'
import { useReservablePlace } from '~/parts/reservations/reservable-place'
import { t } from '~/platform/texts/texts'
import { openHit, type Opening } from './open-hit'
import type { ResultRowProps } from './result-rows'

interface Props extends Opening {
  item: SearchHit
}

/** What people most likely want of a hit: to book, to join, to follow, or to open it. */
export function HitAction(properties: Props) {
  const { item, ...opening } = properties
  if (item.type === 'place') return <BookAction {...opening} item={item} />
  if (item.type === 'community' || item.type === 'topic' || item.type === 'channel')
    return <FeedAction {...properties} />
  return <OpenAction {...properties} />
}

const OpenAction = ({ item, isWaiting, ...opening }: Props & { isWaiting?: boolean }) => (
  <Button category="secondary" size="small" loading={isWaiting} onClick={() => openHit(item, opening)}>
    {t('COMMON.ACTIONS.OPEN', 'Open')}
  </Button>
)

function BookAction({ item, onNavigate, onClose }: ResultRowProps<Extract<SearchHit, { type: 'place' }>>) {
  const { data: place, isPending } = useReservablePlace(item.id)
  if (!place?.isReservable && !isPending) return <OpenAction item={item} onNavigate={onNavigate} onClose={onClose} />
  const book = () => {
    if (!place) return
    onNavigate?.(item)
    void reservationSidebarHelper.openReservationSidebar(place)
    onClose?.()
  }
  return (
    <Button size="small" loading={isPending} onClick={book}>
      {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.BOOK', 'Book')}
    </Button>
  )
}

/** Only the feed itself says what the person has to do with it. Until then nobody joins by a tap that was meant to open. */
function FeedAction({ item, ...opening }: Props) {
  const { data: feed, isPending } = useFeedChannel(item.id)
  if (!feed) return <OpenAction item={item} {...opening} isWaiting={isPending} />
  return item.type === 'community' ? <JoinButton feed={feed} size="small" /> : <FollowButton feed={feed} size="small" />
}
