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
  const isHidden = ({ visibility }: Variation) => visibility === ArticleEnums.VariationVisibility.Hidden
  const items = languages.variations?.items ?? []
  // A hidden one isn't among those that people read, and may have come out before.
  const earlier = readable.data ? [...readable.data.items, ...items.filter(isHidden)] : []
  const published = useArticles({
    articleIds: [...new Set(earlier.flatMap((one) => one.articleId ?? []))],
    getPublished: true,
  })
  const isSaved = draft.state === 'saved'
  const savedRevision = isSaved ? draft.revision : undefined
  useEffect(() => {
    if (savedRevision !== undefined) void ovQueryClient.invalidateQueries({ queryKey: ['article', articleId] })
  }, [articleId, savedRevision])

  const findPublished = ({ articleId: id }: Variation) => published.allArticles.find((one) => one.id === id)
  const isChanged = (variation: Variation) => {
    const id = variation.articleId
    if (id === articleId && !isSaved) return true
    const [before, now] = [findPublished(variation), drafts.allArticles.find((one) => one.id === id)]
    return now !== undefined && (!before || isArticleChanged(before, now))
  }
  const changed = items.filter(isChanged)
  return {
    isLoading: drafts.isLoading || readable.isLoading || published.isLoading,
    hasFailed: drafts.hasFailed || readable.isError || published.hasFailed,
    reload: () => ['variations', 'article', 'articlePublished'].forEach(readAgain),
    published: changed.filter((variation) => !isHidden(variation)),
    hidden: changed.filter(isHidden),
    /** Those that can go back to what people could read. */
    discardable: changed.filter(findPublished),
    /** Whether people have been able to read it. */
    wasPublished,
  }
}

const readAgain = (name: string) => void ovQueryClient.invalidateQueries({ queryKey: [name] })
