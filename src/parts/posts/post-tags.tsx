import { Chip } from '~/kit/fields/chip'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './post-tags.css'

interface Props {
  tags: readonly string[]
  /** What the search for a tag looks for: a `GlobalSearchType`. */
  type: 'event' | 'page' | 'post' | 'story'
}

/** What a post is about. Each tag leads to all others that have it. */
export const PostTags = ({ tags, type: types }: Props) =>
  tags.length > 0 && (
    <ul className={styles.tags} aria-label={t('COMMON.LABELS.TAGS', 'Tags')}>
      {tags.map((tag) => (
        <li key={tag}>
          <Chip href={routerService.getHref('browse.search', { types, tag }) ?? undefined}>{tag}</Chip>
        </li>
      ))}
    </ul>
  )
