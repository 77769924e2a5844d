import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { isArticleChanged } from '~/data/articles/article-text'
import { articlePosts } from '~/data/pages/article-posts'
import type { Variation } from '~/data/pages/page'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { ArticleEnums } from '~/platform/enums/article-enums'
import { PagesEnums } from '~/platform/enums/pages-enums'
import { useEditing } from '../editor/editing'
import { useArticles } from '../editor/use-articles'

/** The languages in which something has been written since people could read it last. Publishing takes those that aren't hidden. */
export function useChangedLanguages() {
  const { postId, postType, post, languages, articleIds, articleId, draft } = useEditing()
  const wasPublished = post.publishStatus !== PagesEnums.PublishStatus.NotPublished
  const readable = useQuery({
    queryKey: ['variations', postType, postId, 'published'],
    queryFn: ({ signal }) => cancelledBy(signal, articlePosts[postType].getPublishedVariations(postId)),
    enabled: wasPublished,
  })
  const drafts = useArticles({ articleIds })
  const publishedIds = readable.data?.items.flatMap((one) => one.articleId ?? []) ?? []
  const published = useArticles({ articleIds: publishedIds, getPublished: true })
  const isSaved = draft.state === 'saved'
  useEffect(() => {
    if (isSaved) void ovQueryClient.invalidateQueries({ queryKey: ['article', articleId] })
  }, [articleId, isSaved])

  const isChanged = ({ articleId: id }: Variation) => {
    if (id === articleId && !isSaved) return true
    const [before, now] = [published, drafts].map(({ allArticles }) => allArticles.find((one) => one.id === id))
    return now !== undefined && (!before || isArticleChanged(before, now))
  }
  const changed = languages.variations?.items.filter(isChanged) ?? []
  const isHidden = ({ visibility }: Variation) => visibility === ArticleEnums.VariationVisibility.Hidden
  return {
    isLoading: drafts.isLoading || readable.isLoading || published.isLoading,
    hasFailed: drafts.hasFailed || readable.isError || published.hasFailed,
    published: changed.filter((variation) => !isHidden(variation)),
    hidden: changed.filter(isHidden),
    /** Whether people have been able to read it. */
    wasPublished,
  }
}
