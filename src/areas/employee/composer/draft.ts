import { observable } from 'mobx'
import type { ShareboxType } from '~/data/posts/sharebox'
import { maxAttachmentCount } from '~/data/posts/writing/attachment-files'
import { type Attachments, createAttachments } from '~/data/posts/writing/attachments'
import type { keptPosts } from '~/data/posts/writing/kept-post'
import { createWrittenPost, type WrittenPost } from '~/data/posts/writing/written-post'
import { convertHtmlToContent } from '~/kit/rich-text/editor/pasting/convert-html'
import { generateGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { isBlankText, writeLines } from '~/platform/texts/rich-text'

/** What somebody writes in one kind of post. It changes in place. */
export interface ShareboxDraft {
  post: WrittenPost
  attachments: Attachments
  /** Never more than one. */
  cover: Attachments
  /** What people have to choose again, since the page ended before it was up. */
  lostFiles: readonly string[]
  /** From an earlier visit, in which the post may have gone out. */
  earlierIds?: string[]
}

type Kept = ReturnType<typeof keptPosts.read>

export function openDraft(type: ShareboxType, author: WrittenPost['author'], kept?: Kept): ShareboxDraft {
  const { article, captionContent = convertHtmlToContent(article?.html ?? '') } = kept?.post ?? {}
  const post = createWrittenPost(type, author, { ...kept?.post, captionContent })
  const { event, poll } = post
  // The other composer knows a place by its words alone.
  const typed = event.location ? [{ id: event.location, name: event.location, validWhenSelected: true }] : []
  change(event, { locations: event.locations ?? typed })
  if (poll.options.length === 0) change(poll, { options: [createOption(), createOption()] })
  return {
    post,
    attachments: createAttachments(kept?.attachments, maxAttachmentCount),
    cover: createAttachments(kept?.cover && [kept.cover]),
    lostFiles: kept?.lostFiles ?? [],
    ...(kept?.earlierIds && { earlierIds: kept.earlierIds }),
  }
}

export const createOption = (value = '') => ({ id: generateGuid(), value })

export const takesText = (type: WrittenPost['kind']): boolean => type !== 'poll'
export const takesTitle = (type: WrittenPost['kind']): boolean => type !== 'post' && type !== 'praise'
export const hasNoText = ({ captionContent = {} }: WrittenPost): boolean => isBlankText(captionContent)

/** Whether somebody would miss it. */
export function isWorthKeeping({ post, attachments, cover }: ShareboxDraft): boolean {
  const { kind, title, poll, praise } = post
  return (
    (takesTitle(kind) && title.trim() !== '') ||
    (takesText(kind) && (!hasNoText(post) || attachments.items.length > 0)) ||
    (kind === 'event' && cover.items.length > 0) ||
    (kind === 'poll' && poll.options.some(({ value }) => value.trim())) ||
    (kind === 'praise' && praise.praisedPeople.length > 0)
  )
}

/**
 * Takes words and files along to another kind of post, as far as that has room for them. The rest stays where it was
 * written.
 */
export function goOnIn(next: ShareboxDraft, before: ShareboxDraft): void {
  const [to, from] = [next.post, before.post]
  if (takesTitle(to.kind) && takesTitle(from.kind) && !to.title.trim()) {
    change(to, { title: from.title })
    change(from, { title: '' })
  }
  if (takesText(to.kind) && takesText(from.kind) && hasNoText(to) && next.attachments.items.length === 0) {
    change(to, { captionContent: from.captionContent })
    change(from, { captionContent: writeLines('') })
    const { attachments } = next
    next.attachments = before.attachments
    before.attachments = attachments
  }
  if (to.tags.length === 0) change(to, { tags: [...from.tags] })
}

/** Another one whenever something changes that is kept. */
export const fingerprint = ({ post, attachments, cover }: ShareboxDraft): string =>
  JSON.stringify([post, [...attachments.items, ...cover.items].map((file) => [file.id, file.state, file.embedType])])

/** Its files are swapped as a whole. */
export const observeDraft = (draft: ShareboxDraft): ShareboxDraft => observable(draft, {}, { deep: false })
