import type { ContentArticle } from '~/data/library/content'
import { libraryService } from '~/data/library/library-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { AuthoredText } from '~/parts/texts/authored-text'
import { isGone } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import type { PreviewItem } from './preview-items'

/** Those that were read, by their contents. */
export type Articles = Map<string, ContentArticle>

interface Props {
  item: Pick<PreviewItem, 'contentId' | 'contentURL'>
  /** Belongs to whatever shows one article after the other, so that each is read only once. */
  articles: Articles
}

/** What people can read about a content, if somebody has written something. */
export const ItemArticle = ({ item: { contentId, contentURL }, articles }: Props) =>
  // A text that was made for one playlist has no file, and lies in no library.
  contentURL ? <StoredArticle key={contentId} contentId={contentId} articles={articles} /> : null

function StoredArticle({ contentId, articles }: Pick<Props, 'articles'> & { contentId: string }) {
  const { result, hasFailed, failure, reload } = useLoaded(
    () => {
      const known = articles.get(contentId)
      return known ? Promise.resolve(known) : libraryService.getContentArticle(contentId)
    },
    (article) => article && articles.set(contentId, article),
    articles.get(contentId),
  )
  if (hasFailed && !isGone(failure)) {
    return (
      <LoadFailure text={t('PLAYLISTS.PREVIEW.NO_ARTICLE', 'Error retrieving content article.')} onTryAgain={reload} />
    )
  }
  return result?.text ? <AuthoredText html={result.text} /> : null
}
