import type { FeedPost } from '~/data/posts/post'
import { findPostTargets, isCommunity } from '~/data/posts/writing/post-targets'
import type { PostTarget } from '~/data/posts/writing/written-post'
import { ComboBox } from '~/kit/fields/combo-box'
import { MatchedText } from '~/kit/fields/suggestion-list'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { type StandIn, Thumbnail } from '~/kit/media/thumbnail'
import { grow, row } from '~/kit/styles/arranging.css'
import { cutOff, soft } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'

interface Props {
  value: PostTarget | null
  onChange(feed: PostTarget | null): void
  /** Only feeds that take it are offered. */
  postType: FeedPost['postType']
  disabled?: boolean
}

export type PostTargetRow = PostTarget & SuggestionRow

/** Where a post goes: one of the channels and communities in which the person may post it. */
export const FeedField = ({ value, onChange, postType, disabled }: Props) => (
  <ComboBox<PostTargetRow>
    aria-label={t('EMPLOYEEAPP.POSTS.LABELS.POST_TO', 'Post to')}
    placeholder={t('EMPLOYEEAPP.POSTS.LABELS.CHOOSE_FEED', 'Where should it go?')}
    mobileLabel={t('EMPLOYEEAPP.POSTS.LABELS.POST_TO', 'Post to')}
    value={value && toTargetRow(value)}
    onChange={(chosen) => onChange(chosen && 'title' in chosen ? chosen : null)}
    retrieveItemsAsync={(text, page) =>
      findPostTargets(postType, text, page).map(({ items, size }) => ({ items: items.map(toTargetRow), size }))
    }
    renderItem={renderFeed}
    renderStart={(feed) => 'title' in feed && <FeedPicture feed={feed} size={24} />}
    disabled={disabled}
  />
)

/** A place in the list of suggestions. */
export const renderFeed = (feed: PostTargetRow, typed: string) => (
  <span className={`${row} ${grow}`}>
    <FeedPicture feed={feed} size={32} />
    <span className={`${grow} ${cutOff}`}>
      <MatchedText text={feed.title} typed={typed} />
    </span>
    <span className={soft}>{nameKind(feed)}</span>
  </span>
)

const FeedPicture = ({ feed, size }: { feed: PostTarget; size: number }) => (
  <Thumbnail imageSrc={feed.imageSrc} kind={standIn(feed)} size={size} />
)

export const toTargetRow = (feed: PostTarget): PostTargetRow => ({ ...feed, name: feed.title })

const standIn = (feed: PostTarget): StandIn => (isCommunity(feed) ? 'community' : 'channel')
const nameKind = (feed: PostTarget): string =>
  isCommunity(feed) ? t('COMMON.RESOURCES.COMMUNITY', 'Community') : t('COMMON.RESOURCES.CHANNEL', 'Channel')
