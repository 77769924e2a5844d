import type { ReactNode } from 'react'
import { globalSearchHelper } from '~/data/links/global-search-helper'
import { getFeedState } from '~/data/posts/post-links'
import { postHelper } from '~/data/posts/post-helper'
import { findTextHighlight, splitHighlight } from '~/data/search/highlights'
import { authorOfHit } from '~/data/search/hit-words'
import { Chip } from '~/kit/fields/chip'
import { usePraiseTitle } from '~/parts/posts/use-praise-title'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { daterange, timeago } from '~/platform/time/format'
import * as styles from './hits.css'
import type { Opening } from './open-hit'
import { ResultPreviewField, ResultPreviewListField } from './preview-parts'
import type { HitOfType } from './result-rows'
import { goToPerson, PreviewPane, type ResultPreviewProps } from './preview-pane'

type WrittenHit = HitOfType<'post' | 'praise' | 'poll' | 'question' | 'event' | 'page' | 'story'>

/** A post of any kind; what only its kind has comes first. Without a title it goes by its author. */
export function WrittenPane({ item, children, ...opening }: ResultPreviewProps<WrittenHit> & { children?: ReactNode }) {
  const { title, caption = '' } = item
  const text = postHelper.htmlToExcerpt(caption)
  return (
    <PreviewPane
      item={item}
      {...opening}
      title={title || authorOfHit(item)}
      caption={text}
      captionHighlight={findTextHighlight(item)}
      tags={<FoundTags item={item} />}
    >
      {children}
      <AuthorField item={item} onClose={opening.onClose} />
      <ResultPreviewField label={t('COMMON.LABELS.PUBLISHED_ON', 'Published')}>
        {item.publishedAt && timeago(item.publishedAt)}
      </ResultPreviewField>
      <FeedsField item={item} />
    </PreviewPane>
  )
}

function AuthorField({ item, onClose }: { item: WrittenHit } & Pick<Opening, 'onClose'>) {
  const name = authorOfHit(item)
  const { id } = item.authors[0] ?? {}
  return (
    <ResultPreviewListField
      label={t('COMMON.LABELS.AUTHOR', 'Author')}
      items={name ? [{ name, ...(id && { onClick: () => goToPerson(id, onClose) }) }] : []}
    />
  )
}

function FeedsField({ item }: { item: WrittenHit }) {
  const feeds: { id?: string; name?: string; type?: string; subType?: string }[] = item.feeds
  const items = feeds.flatMap(({ id, name, type, subType = type }) =>
    id && name ? [{ name, href: hrefOfFeed({ id, subType }) }] : [],
  )
  return <ResultPreviewListField label={t('EMPLOYEEAPP.SEARCH.LABELS.IN', 'In')} items={items} />
}

function hrefOfFeed(feed: { id: string; subType?: string }): string | null {
  const target = getFeedState(feed)
  return target && routerService.getHrefOf(target)
}

/** At most three that hold what people look for. */
function FoundTags({ item }: { item: WrittenHit }) {
  const marked = (item.highlights.tags ?? []).flatMap(splitHighlight).filter(({ isMatch }) => isMatch)
  const found = (item.tags ?? []).filter((tag) => marked.some(({ text }) => tag.includes(text.trim())))
  if (found.length === 0) return null
  return (
    <ul className={styles.tags} aria-label={t('COMMON.LABELS.TAGS', 'Tags')}>
      {found.slice(0, 3).map((tag) => (
        <li key={tag}>
          <Chip href={globalSearchHelper.getTagHref(tag, item.type) ?? undefined}>{tag}</Chip>
        </li>
      ))}
    </ul>
  )
}

export function PraiseResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'praise'>>) {
  const { praiseType, praisedPeople } = item
  const people = praisedPeople.map(({ id, displayName, userName = '' }) => ({
    name: displayName || userName,
    onClick: () => goToPerson(id, opening.onClose),
  }))
  return (
    <WrittenPane item={item} {...opening}>
      <ResultPreviewField label={t('COMMON.RESOURCES.PRAISE', 'Praise')}>
        {usePraiseTitle(praiseType)}
      </ResultPreviewField>
      <ResultPreviewListField label={t('COMMON.LABELS.PRAISED', 'Praised')} items={people} />
    </WrittenPane>
  )
}

export const EventResultPreview = ({ item, ...opening }: ResultPreviewProps<HitOfType<'event'>>) => (
  <WrittenPane item={item} {...opening}>
    <ResultPreviewField label={t('COMMON.LABELS.DATE', 'Date')}>
      {item.startAt && daterange(item.startAt, item.endAt ?? item.startAt, item.isAllDay ? 'd' : undefined)}
    </ResultPreviewField>
    <ResultPreviewListField
      label={t('EMPLOYEEAPP.EVENTS.LABELS.PLACE', 'Place')}
      items={item.locations.flatMap(({ name }) => (name ? { name } : []))}
    />
  </WrittenPane>
)

export const QuestionResultPreview = ({ item, ...opening }: ResultPreviewProps<HitOfType<'question'>>) => (
  <WrittenPane item={item} {...opening}>
    <ResultPreviewField label={t('EMPLOYEEAPP.SEARCH.LABELS.BEST_ANSWER', 'Best answer')}>
      {item.bestAnswer && postHelper.htmlToExcerpt(item.bestAnswer)}
    </ResultPreviewField>
  </WrittenPane>
)

export const PollResultPreview = ({ item, ...opening }: ResultPreviewProps<HitOfType<'poll'>>) => (
  <WrittenPane item={item} {...opening}>
    <ResultPreviewField label={t('EMPLOYEEAPP.SEARCH.LABELS.VOTES', 'Votes')}>{item.totalVotes}</ResultPreviewField>
  </WrittenPane>
)
