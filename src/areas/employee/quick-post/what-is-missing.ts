import { findTimeProblem } from '~/data/posts/writing/event-times'
import { findFileProblem } from '~/data/posts/writing/outcomes'
import { t } from '~/platform/texts/texts'
import type { Composer } from './composer-store'

type Writing = Pick<Composer, 'state' | 'post' | 'postType' | 'attachments' | 'cover' | 'isEdit' | 'changesMade'>

/** Why a post can't go out yet, in the words that stand beside its button. Empty while it is on its way. */
export function findMissing({ state, isEdit, changesMade, ...writing }: Writing): string | undefined {
  if (state !== 'writing') return ''
  if (isEdit && !changesMade) return t('EMPLOYEEAPP.POSTS.MISSING.CHANGES', 'Nothing has changed yet.')
  return findMissingWords(writing) ?? findMissingFeed(writing) ?? findTimes(writing) ?? findFileProblem(writing)
}

function findMissingWords({ post }: Pick<Writing, 'post'>): string | undefined {
  const { kind, article, canChangeTitle, title } = post
  if (canChangeTitle && !title.trim()) return t('EMPLOYEEAPP.POSTS.MISSING.TITLE', 'Give it a title.')
  return kind === 'post' && !canChangeTitle && !article.html.trim()
    ? t('EMPLOYEEAPP.POSTS.MISSING.TEXT', 'Write a few words.')
    : undefined
}

function findMissingFeed({ post, postType }: Pick<Writing, 'post' | 'postType'>): string | undefined {
  const [feed] = post.feeds
  if (!feed) return t('EMPLOYEEAPP.POSTS.MISSING.FEED', 'Choose where to post it.')
  const { title: name, postTypes = [] } = feed
  return postTypes.length > 0 && !postTypes.includes(postType)
    ? t('EMPLOYEEAPP.POSTS.MISSING.TYPE', '{{name}} doesn’t take posts like this.', { name })
    : undefined
}

const findTimes = ({ post }: Pick<Writing, 'post'>) => (post.kind === 'event' ? findTimeProblem(post.event) : undefined)
