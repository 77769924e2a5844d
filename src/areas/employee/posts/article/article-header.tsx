import { Languages, ListTree } from 'lucide-react'
import type { Variation } from '~/data/pages/page'
import { Button } from '~/kit/buttons/button'
import { Menu } from '~/kit/overlays/menu'
import { useLanguageSettings } from '~/parts/posts/cache/translations'
import { PostMenu, type PostMenuProps } from '~/parts/posts/menu/post-menu'
import { AuthorFaces, AuthorNames } from '~/parts/posts/post-authors'
import { titleOfPost } from '~/parts/posts/post-words'
import { languagesHelper } from '~/platform/texts/languages-helper'
import { ovuiQuantity } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import * as styles from './article.css'
import { Listen } from './listen'

interface Props extends PostMenuProps {
  variations: Variation[]
  /** The language version on show. */
  chosen: Variation | undefined
  onChoose(id: string): void
}

/** Who wrote an article, when, and how long it takes to read; in which languages, and aloud. */
export function ArticleHeader({ variations, chosen, onChoose, ...menu }: Props) {
  const { post, hasSitemap, onViewSitemap } = menu
  const authors = post.authors.filter(({ type }) => type !== 'Private').slice(0, 2)
  return (
    <header className={styles.header}>
      <div className={styles.who}>
        {authors.length > 0 && <AuthorFaces authors={authors} />}
        <div className={styles.words}>
          <p>
            <AuthorNames authors={authors} />
          </p>
          <p className={styles.facts}>{describe(post)}</p>
        </div>
      </div>
      <div className={styles.tools}>
        {hasSitemap && (
          <Button category="blind" size="small" icon={ListTree} onClick={onViewSitemap}>
            {t('EMPLOYEEAPP.PAGES.ACTIONS.ALL_PAGES', 'All pages')}
          </Button>
        )}
        <Listen
          key={chosen?.id}
          postId={post.id}
          title={titleOfPost(post)}
          feedIds={post.feeds.map(({ id }) => id)}
          variationId={chosen?.id === post.id ? undefined : chosen?.id}
        />
        <LanguageChoice variations={variations} chosen={chosen} onChoose={onChoose} />
        <PostMenu {...menu} />
      </div>
    </header>
  )
}

function describe({ publishedAt, readTimeInSeconds, viewCount = 0 }: PostMenuProps['post']): string {
  return [
    publishedAt && datetime(publishedAt, 'D MMM'),
    t('EMPLOYEEAPP.PAGES.READ_TIME', '{{minutes}} min read', { minutes: formatReadTime(readTimeInSeconds) }),
    t('EMPLOYEEAPP.PAGES.VIEWS', '{{numberOfViews | one: # view | other: # views}}', {
      numberOfViews: { number: viewCount, text: ovuiQuantity(viewCount) },
    }),
  ]
    .filter(Boolean)
    .join(' · ')
}

/** Whole minutes, at least one. */
const formatReadTime = (seconds = 0): number => Math.min(999, Math.max(1, Math.ceil(seconds / 60)))

function LanguageChoice({ variations, chosen, onChoose }: Pick<Props, 'variations' | 'chosen' | 'onChoose'>) {
  const { multiLanguagesEnabled } = useLanguageSettings()
  if (!multiLanguagesEnabled || variations.length < 2) return null
  const nameOf = ({ languageKey }: Variation) =>
    languagesHelper.getLanguageByKey(languageKey, true)?.label ?? languageKey
  return (
    <Menu
      title={t('EMPLOYEEAPP.PAGES.LABELS.LANGUAGE', 'Language')}
      align="end"
      items={variations.map((variation) => ({
        value: variation.id,
        label: nameOf(variation),
        isSelected: variation.id === chosen?.id,
      }))}
      onAction={onChoose}
    >
      <Button category="blind" size="small" icon={Languages} dropdown>
        {chosen ? nameOf(chosen) : t('EMPLOYEEAPP.PAGES.LABELS.LANGUAGE', 'Language')}
      </Button>
    </Menu>
  )
}
