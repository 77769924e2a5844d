/*
 * Offers a feed's tags as chips that switch a filter on and off. The selection belongs to the
 * caller: a press computes a new array and hands it over, and the chips change once it comes back
 * as currentTags.
 */
import { useId } from 'react'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Chip } from '~/kit/fields/chip'
import { text } from '~/kit/styles/text.css'
import { useFeedTagsQuery } from '~/parts/posts/cache/feed-queries'
import { t } from '~/platform/texts/texts'
import * as styles from './feed-tags-panel.css'

interface Props {
  feedId: string
  currentTags: string[]
  setCurrentTags(tags: string[]): void
}

/** What the feed is about, to see only that. A feed without tags has no panel. */
export function FeedTagsPanel({ feedId, currentTags, setCurrentTags }: Props) {
  const titleId = useId()
  const { data, isLoading } = useFeedTagsQuery({ feedId })
  // A link may have brought one that nobody uses any more.
  const tags = [...new Set([...(data?.items.map(({ name }) => name) ?? []), ...currentTags])]
  // While loading, the panel stays with placeholder chips. A failed request without data ends here
  // too, unless tags are selected; those remain, so that they can be switched off.
  if (!isLoading && tags.length === 0) return null

  // Builds a new array and leaves the given one untouched: with a and b selected, pressing a gives
  // only b, and pressing c gives a, b, c.
  const toggle = (tag: string) =>
    setCurrentTags(currentTags.includes(tag) ? currentTags.filter((one) => one !== tag) : [...currentTags, tag])
  return (
    <section className={styles.panel} aria-labelledby={titleId} aria-busy={isLoading}>
      <h2 id={titleId} className={`${text.heading5} ${styles.title}`}>
        {t('COMMON.LABELS.TAGS', 'Tags')}
      </h2>
      <ul className={styles.tags}>
        {isLoading
          ? [72, 96, 64].map((width) => (
              <li key={width}>
                <Skeleton width={width} height={32} borderRadius={16} />
              </li>
            ))
          : tags.map((tag) => (
              <li key={tag}>
                <Chip isSelected={currentTags.includes(tag)} onClick={() => toggle(tag)}>
                  {tag}
                </Chip>
              </li>
            ))}
      </ul>
    </section>
  )
}
