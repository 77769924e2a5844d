import type { Article, ArticleText } from './article'
import {
  findKeptFiles,
  getCover,
  isBodyChanged,
  isSameCover,
  saysTheSame,
  withCover,
  withKeptFiles,
  type KeptFiles,
} from './article-text'
import { documentApiService } from './document-api-service'
import type { Origin } from './kept-text'

const mostUnsure = 4

/**
 * Brings an article's text to the server, and knows what the server can have from here. A save whose answer got lost looks
 * like somebody else's, and a file that went up with a text has another address there.
 */
export function createTextSender(id: string) {
  /** As the server sent it last. */
  let stored: Article = { id }
  /** On their way once, and nobody knows whether they arrived. */
  let unsure: ArticleText[] = []
  let files: KeptFiles = new Map()
  let lastPlaced: { from: ArticleText['content']; to: ArticleText['content'] } | undefined

  function note(article: Article): void {
    stored = article
    unsure = []
  }

  return {
    /** People have seen this article. */
    note,

    /** Whether the server may have another text from here than the one that was saved last. */
    isUnsure: (): boolean => unsure.length > 0,

    getOrigin: (saved: ArticleText): Origin => ({ updatedAt: stored.updatedAt, known: [saved, ...unsure] }),

    isFromSomebodyElse: (latest: Article, ...own: ArticleText[]): boolean =>
      (!latest.updatedAt || latest.updatedAt !== stored.updatedAt) &&
      ![stored, ...own, ...unsure].some((known) => saysTheSame(known, latest, stored)),

    /**
     * Sends only what differs from `latest`, and answers the article as it is then. `onSend` is called right before. What a
     * colleague has saved since `latest` was read stays where nothing was sent, and then `isShared`.
     */
    async send(
      text: ArticleText,
      latest: Article,
      onSend: () => void,
    ): Promise<{ article: Article; isShared: boolean }> {
      const cover = getCover(text)
      const isCoverGone = getCover(latest) !== undefined && !cover
      // Only the first half of it may arrive.
      const half = isCoverGone ? [{ ...text, attachments: withCover(text, getCover(latest)) }] : []
      unsure = [...unsure, ...half, text].slice(-mostUnsure)
      onSend()
      const isCoverNew = cover && (cover.workspaceUrl || !isSameCover(cover, getCover(latest)))
      const changes: Partial<Article> = {
        ...((text.title ?? '') !== (latest.title ?? '') && { title: text.title ?? '' }),
        ...(isBodyChanged(text.content, latest.content) && { content: text.content }),
        ...(isCoverNew && { attachments: text.attachments }),
        ...text.details,
      }
      // The words first: each moment since `latest` is one in which a colleague may save.
      const answer = Object.keys(changes).length > 0 ? await documentApiService.patchArticle(id, changes) : undefined
      if (isCoverGone) await documentApiService.removeArticleAttachment(id, 'bannerImageUrl')
      // Some servers answer nothing.
      const isAnswered = answer?.updatedAt && !isCoverGone
      note(isAnswered ? { ...latest, ...answer } : await documentApiService.getArticle(id))
      const expected: ArticleText = {
        title: 'title' in changes ? stored.title : latest.title,
        content: 'content' in changes ? stored.content : latest.content,
        attachments: isCoverGone || isCoverNew ? stored.attachments : latest.attachments,
      }
      files = new Map([...files, ...findKeptFiles(text.content, stored.content)])
      lastPlaced = undefined
      return { article: stored, isShared: !saysTheSame(expected, stored, latest) }
    },

    /** The text with its files where the server has put them, so that it doesn't take them once more. */
    withKnownFiles(text: ArticleText): ArticleText {
      if (files.size === 0) return text
      if (lastPlaced?.from !== text.content || !lastPlaced) {
        lastPlaced = { from: text.content, to: withKeptFiles(text.content, files) }
      }
      return { ...text, content: lastPlaced.to }
    },
  }
}
