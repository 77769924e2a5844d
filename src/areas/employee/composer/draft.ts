/*
 * Prepares posts for the composer. One part opens a new or kept post and fills in what the form
 * needs; the other moves content between two opened posts when people change the kind.
 */
import type { ShareboxType } from '~/data/posts/sharebox'
import { maxAttachmentCount } from '~/data/posts/writing/attachment-files'
import type { keptPosts } from '~/data/posts/writing/kept-post'
import { type PostInHand, takeInHand } from '~/data/posts/writing/post-writing'
import {
  createWrittenPost,
  hasNoText,
  takesText,
  takesTitle,
  type WrittenPost,
} from '~/data/posts/writing/written-post'
import { convertHtmlToContent } from '~/kit/rich-text/editor/pasting/convert-html'
import { generateGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { writeLines } from '~/platform/texts/rich-text'

type Kept = ReturnType<typeof keptPosts.read>

export function openDraft(type: ShareboxType, author: WrittenPost['author'], kept?: Kept): PostInHand {
  // A kept caption wins; without one, the article's HTML is converted, and without that, empty
  // text.
  const { article, captionContent = convertHtmlToContent(article?.html ?? '') } = kept?.post ?? {}
  const post = createWrittenPost(type, author, { ...kept?.post, captionContent })
  const { event, poll } = post
  // The other composer knows a place by its words alone.
  const typed = event.location ? [{ id: event.location, name: event.location, validWhenSelected: true }] : []
  change(event, { locations: event.locations ?? typed })
  // A poll starts with two empty options to fill in.
  if (poll.options.length === 0) change(poll, { options: [createOption(), createOption()] })
  return takeInHand(post, kept, maxAttachmentCount)
}

export const createOption = (value = '') => ({ id: generateGuid(), value })

/**
 * Takes words and files along to another kind of post, as far as that has room for them. The rest stays where it was
 * written.
 */
export function goOnIn(next: PostInHand, before: PostInHand): void {
  // What is already written in the next post is never replaced: title, text and tags are each
  // taken over only where it has none.
  const [to, from] = [next.post, before.post]
  if (takesTitle(to.kind) && takesTitle(from.kind) && !to.title.trim()) {
    change(to, { title: from.title })
    change(from, { title: '' })
  }
  if (takesText(to.kind) && takesText(from.kind) && hasNoText(to) && next.attachments.items.length === 0) {
    change(to, { captionContent: from.captionContent })
    change(from, { captionContent: writeLines('') })
    // The lists change places, so the two posts never share one and the earlier post is left with
    // the empty list.
    const { attachments } = next
    next.attachments = before.attachments
    before.attachments = attachments
  }
  // Tags are copied, not moved, so both posts have them.
  if (to.tags.length === 0) change(to, { tags: [...from.tags] })
}
