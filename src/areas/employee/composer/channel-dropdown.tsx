/*
 * Lets people choose where a post goes. The chosen feeds live in the sharebox's post; the field
 * shows them as tags and hands changes back through chooseFeeds. Its suggestions come from a
 * search that may put recent places and two headings above the first page, and so has to translate
 * between rows of the field and places on the server.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { PostTarget } from '~/data/posts/writing/written-post'
import type { RowRange } from '~/kit/fields/suggestions'
import { Chip } from '~/kit/fields/chip'
import { TagInput } from '~/kit/fields/tag-input'
import { soft } from '~/kit/styles/text.css'
import { type PostTargetRow, renderFeed, toTargetRow } from '~/parts/posts/writing/feed-field'
import { t } from '~/platform/texts/texts'
import { useShareboxContext } from './sharebox-context'
import { onlyPlace } from './sharebox-dialog.css'
import type { Sharebox } from './sharebox-store'

/** Where the post goes: one place or several. Those with the latest posts stand on top. */
export const ChannelDropdown = observer(function ChannelDropdown() {
  const { sharebox } = useShareboxContext()
  const { post, hasOtherPlaces } = sharebox
  const [only, ...others] = post.feeds
  // Created once and kept, because the search remembers between pages how many rows it has added.
  const [findRows] = useState(() => createFeedSearch(sharebox))
  const label = t('EMPLOYEEAPP.POSTS.LABELS.POST_TO', 'Post to')
  if (only && others.length === 0 && !hasOtherPlaces) {
    return (
      <div className={onlyPlace}>
        <span className={soft}>{label}</span>
        <Chip avatarProps={{ text: only.title, url: only.imageSrc }}>{only.title}</Chip>
      </div>
    )
  }
  return (
    <TagInput<PostTargetRow>
      aria-label={label}
      mobileLabel={label}
      placeholder={
        post.feeds.length > 0
          ? t('EMPLOYEEAPP.SHAREBOX.LABELS.ANOTHER_FEED', 'Another place')
          : t('EMPLOYEEAPP.POSTS.LABELS.CHOOSE_FEED', 'Where should it go?')
      }
      suggestsAtOnce
      tags={post.feeds.map(toTargetRow)}
      onChange={(tags) => sharebox.chooseFeeds(tags.flatMap((tag) => ('title' in tag ? toFeed(tag) : [])))}
      retrieveItemsAsync={findRows}
      renderItem={renderFeed}
      chipProps={(tag) => ('title' in tag ? { avatarProps: { text: tag.title, url: tag.imageSrc } } : {})}
    />
  )
})

/** Without what the field adds. */
function toFeed(row: PostTargetRow): PostTarget {
  // A copy, since deleting from the row itself would change the tag that the field still holds.
  const feed = { ...row }
  delete feed.name
  return feed
}

function createFeedSearch({ findFeeds, findLatestFeeds }: Sharebox) {
  /** Rows before those that come page by page. */
  let rowsAbove = 0
  return async (text: string, { start, limit }: RowRange): Promise<{ items: PostTargetRow[]; size: number }> => {
    const isFirst = start === 0
    // A new search begins at the top, so the count of the last one no longer holds.
    if (isFirst) rowsAbove = 0
    const [latest, found] = await Promise.all([
      // People find their place without them too.
      isFirst && !text ? findLatestFeeds().catch(() => []) : [],
      findFeeds(text, { start: start - rowsAbove, limit, sortBy: 'name' }),
    ])
    const items = found.items.map(toTargetRow)
    // Up to six places come as a plain list; from seven on, the recent ones go on top if there are
    // any.
    const recent = found.size > few ? latest.map(toTargetRow) : []
    const rows = recent.length > 0 ? [...withRecent(recent, items)] : items
    // The net gain, as repeated places are left out. With 10 found of 30 and 3 recent ones, 2 of
    // them among the 10, there are 2 headings + 3 + 8 = 13 rows, so 3 above. The size becomes 33,
    // and the next page, from row 13, asks the server from 10.
    if (isFirst) rowsAbove = rows.length - items.length
    return { items: rows, size: found.size + rowsAbove }
  }
}

/** They are all in sight anyway. */
const few = 6

const withRecent = (recent: PostTargetRow[], others: PostTargetRow[]): PostTargetRow[] => [
  heading(t('COMMON.LABELS.RECENT', 'Recent')),
  ...recent,
  heading(t('EMPLOYEEAPP.SHAREBOX.LABELS.OTHER_FEEDS', 'All others')),
  ...others.filter(({ id }) => !recent.some((one) => one.id === id)),
]

const heading = (title: string): PostTargetRow => ({ id: title, title, name: title, _isGroup: true })
