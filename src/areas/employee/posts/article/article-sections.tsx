import type { PostAuthor, PostFeed } from '~/data/posts/post'
import { getFeedState } from '~/data/posts/post-links'
import { Chip } from '~/kit/fields/chip'
import { Avatar } from '~/kit/media/avatar'
import { text } from '~/kit/styles/text.css'
import { PersonName } from '~/parts/users/person-name'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './article.css'

/** Where a story can be found. */
export function PostedInSection({ feeds }: { feeds: PostFeed[] }) {
  const shown = feeds.filter(({ type }) => type !== FeedEnums.FeedType.ChannelGroup)
  if (shown.length === 0) return null
  return (
    <section className={styles.section}>
      <h2 className={text.heading5}>{t('EMPLOYEEAPP.STORIES.LABELS.POSTED_IN', 'Posted in')}</h2>
      <ul className={styles.chips}>
        {shown.map((feed) => (
          <li key={feed.id}>
            <Chip href={hrefOf(feed)}>{feed.name}</Chip>
          </li>
        ))}
      </ul>
    </section>
  )
}

function hrefOf(feed: PostFeed): string | undefined {
  const page = getFeedState(feed)
  return (page && routerService.getHrefOf(page)) ?? undefined
}

/** All who wrote an article. Above it, only two have room. */
export function AuthorsSection({ authors }: { authors: PostAuthor[] }) {
  const shown = authors.filter(({ type }) => type !== 'Private')
  if (shown.length === 0) return null
  return (
    <section className={styles.section}>
      <h2 className={text.heading5}>
        {t('COMMON.LABELS.AUTHORS', '{{count | one: Author | other: Authors}}', { count: shown.length })}
      </h2>
      <ul className={styles.list}>
        {shown.map(({ userId, displayName }) => (
          <li key={userId} className={styles.person}>
            <Avatar url={getUserProfileImage(userId)} text={displayName} size={40} isDecorative />
            <PersonName id={userId} name={displayName} />
          </li>
        ))}
      </ul>
    </section>
  )
}
