import { findTimeProblem } from '~/data/posts/writing/event-times'
import { findFileProblem } from '~/data/posts/writing/outcomes'
import type { WrittenPost } from '~/data/posts/writing/written-post'
import { t } from '~/platform/texts/texts'
import type { QuickPostStore } from './quick-post-store'

type Writing = Pick<QuickPostStore, 'state' | 'draft' | 'postType' | 'isEdit' | 'changesMade'>

/** Why a post can't go out yet, in the words that stand beside its button. Empty while it is on its way. */
export function findMissing({ state, isEdit, changesMade, draft, postType }: Writing): string | undefined {
  if (state !== 'writing') return ''
  if (isEdit && !changesMade) return t('EMPLOYEEAPP.POSTS.MISSING.CHANGES', 'Nothing has changed yet.')
  const { post } = draft
  return findMissingWords(post) ?? findMissingFeed(post, postType) ?? findTimes(post) ?? findFileProblem(draft)
}

function findMissingWords({ kind, article, canChangeTitle, title }: WrittenPost): string | undefined {
  if (canChangeTitle && !title.trim()) return t('EMPLOYEEAPP.POSTS.MISSING.TITLE', 'Give it a title.')
  return kind === 'post' && !canChangeTitle && !article.html.trim()
    ? t('EMPLOYEEAPP.POSTS.MISSING.TEXT', 'Write a few words.')
    : undefined
}

function findMissingFeed({ feeds: [feed] }: WrittenPost, postType: Writing['postType']): string | undefined {
  if (!feed) return t('EMPLOYEEAPP.POSTS.MISSING.FEED', 'Choose where to post it.')
  const { title: name, postTypes = [] } = feed
  return postTypes.length > 0 && !postTypes.includes(postType)
    ? t('EMPLOYEEAPP.POSTS.MISSING.TYPE', '{{name}} doesn’t take posts like this.', { name })
    : undefined
}

const findTimes = ({ kind, event }: WrittenPost) => (kind === 'event' ? findTimeProblem(event) : undefined)
