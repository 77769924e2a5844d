import { articlePosts } from '~/data/pages/article-posts'
import { ovQueryClient } from '~/parts/screens/query-client'
import { change } from '~/platform/records'
import type { Editing } from '../editor/editing'
import { saveTexts, sayNotSaved } from '../languages/use-variations'
import { tellChange } from '../panels/post-details'
import { summaryDrafts } from '../panels/summary-drafts'
import { writePublication } from './publication'

type Published = Omit<Editing, 'show' | 'isFirst' | 'languages'>

/**
 * First every word, then its places, and only then the post itself: people never read half of it. Each step can be repeated.
 * Rejects with what people should know.
 */
export async function publishPost({ postId, postType, post, articleIds, ...editing }: Published): Promise<void> {
  const { details, publication, refresh } = editing
  await saveTexts({ postId, postType }, articleIds)
  if (!(await summaryDrafts.save(articleIds)) || !(await details.save())) throw sayNotSaved()
  const { choice, timeZone, start, end, featuring } = publication
  await articlePosts[postType].patchPost(postId, writePublication(publication, post))
  change(publication, { original: { choice, timeZone, start, end, featuring } })
  tellChange({ postId, postType })
  await Promise.all([
    refresh(),
    ...['variations', 'articlePublished', 'articleVersions', 'published'].map((name) =>
      ovQueryClient.invalidateQueries({ queryKey: [name] }),
    ),
  ])
}
