import type { ArticleAttachment } from '~/data/articles/article'
import type { Variation } from '~/data/pages/page'
import { ArticleEnums } from '~/platform/enums/article-enums'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { translate } from '../ai/translate'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { keepFiles, keepUpload } from '../library/keep-upload'
import { contentOf } from '../pages/published'
import { articleIdOf, type Post, type Variation as PublishedText } from '../posts/post'
import { findPost, mayChange } from '../posts/posts'
import { article, type Article, type Text } from './article'

const { SyncSource, SyncStatus } = ArticleEnums

/** All languages of a page, the first one first. What nobody has written in since it came out is as people read it. */
export function articlesOf(post: Post, data: Data): Article[] {
  const own = data.articles.all().filter(({ postId }) => postId === post.id)
  const published = [asVariation(post), ...post.variations].map((text): Article => {
    const known = own.find(({ id }) => id === text.id)
    return known ? { ...known, languageKey: text.languageKey } : readPublished(text, post)
  })
  return [...published, ...own.filter(({ id }) => !published.some((one) => one.id === id))]
}

/** An article, for those who may see its page. */
export function findArticle(id: string, call: Call): { post: Post; found: Article } {
  const post = findPost(call.data.articles.find(id)?.postId ?? id, call)
  const found = articlesOf(post, call.data).find((one) => one.id === id)
  if (!found) throw new Refusal(404)
  return { post, found }
}

/** Whoever may change a page may write in all its languages. */
export function articleToEdit(id: string, call: Call): { post: Post; found: Article } {
  const article = findArticle(id, call)
  if (!mayChange(article.post, call)) throw new Refusal(403)
  return article
}

/** Puts words into the draft, and answers it. Whatever is given takes the place of what stood there. */
export function writeDraft(
  found: Article,
  text: Partial<Text>,
  { data, me }: Pick<Call, 'data' | 'me'>,
  more: Partial<Article> = { syncSource: SyncSource.User },
): Article {
  const later = Math.max(Date.now(), Date.parse(found.writtenAt) + 1)
  const written = { draft: { ...found.draft, ...text }, writtenAt: new Date(later).toISOString(), writtenBy: me.id }
  const changed = store(found, { ...written, ...more }, data)
  // Nobody reads it yet, and those who look after pages find it by its words.
  if (changed.versions.length === 0) showToReaders(changed, data)
  return changed
}

/** Some of an article's own fields, which don't wait for anybody to publish them. */
export const store = (found: Article, changes: Partial<Article>, { articles }: Data): Article =>
  articles.find(found.id) ? articles.change(found.id, changes) : articles.add({ ...found, ...changes })

/** What came in, as it is kept: files that have gone up into a workspace become contents. */
export function readText(
  { content, attachments, ...text }: Partial<Omit<Text, 'attachments'>> & { attachments?: ArticleAttachment[] },
  call: Call,
): Partial<Text> {
  return {
    ...text,
    ...(content !== undefined && { content: content && nameQuotes(keepFiles(content, call)) }),
    ...(attachments !== undefined && {
      attachments: (attachments ?? []).map(({ key, contentId, workspaceUrl, embedType }) => ({
        ...(key && { key }),
        contentId: contentId ?? keepUpload(workspaceUrl ?? '', call),
        embedType: embedType === 'Download' ? 'Download' : 'Inline',
      })),
    }),
  }
}

/** Brings out the drafts of all languages that people see. Those that follow the first one are made anew before. */
export function publishArticles(postId: string, call: Pick<Call, 'data' | 'me'>): void {
  const { data, me } = call
  const [first] = articlesOf(data.posts.get(postId), data)
  for (const found of articlesOf(data.posts.get(postId), data)) {
    const isBehind = first && found.autoSync && syncStatusOf(found, first) === SyncStatus.OutOfSync
    const current = isBehind ? translateFrom(first, found, call) : found
    const isNew = JSON.stringify(current.versions.at(-1)?.text) !== JSON.stringify(current.draft)
    if (current.isHidden || !isNew) continue
    const createdAt = new Date().toISOString()
    const version = {
      id: `${current.id}-${current.versions.length + 1}`,
      createdAt,
      createdByUserId: current.writtenBy ?? me.id,
      syncSource: current.syncSource,
      text: current.draft,
    }
    showToReaders(store(current, { versions: [...current.versions, version] }, data), data)
  }
}

/** Puts what came out last before readers, or takes it from them. */
export function showToReaders(found: Article, { posts }: Data): void {
  const post = posts.get(found.postId)
  const text = found.versions.at(-1)?.text
  if (found.id === articleIdOf(post)) {
    posts.change(post.id, asRead(text ?? found.draft))
    return
  }
  const others = post.variations.filter(({ id }) => id !== found.id)
  const own = text && !found.isHidden ? [{ id: found.id, languageKey: found.languageKey, ...asRead(text) }] : []
  posts.change(post.id, { variations: [...others, ...own] })
}

/** There is no machine behind it, but people see that something was done. */
export function translateFrom(first: Article, found: Article, call: Pick<Call, 'data' | 'me'>): Article {
  const { title = '', caption = '', summary, content, attachments } = first.draft
  const into = (text: string) => translate(text, found.languageKey)
  const blocks = content?.blocks?.map((block, index) => (index === 0 ? { ...block, text: into(block.text) } : block))
  const text = {
    title: into(title),
    caption: into(caption),
    ...(summary && { summary: into(summary) }),
    content: { ...content, blocks },
    attachments,
  }
  const made = writeDraft(found, text, call, { syncSource: SyncSource.ContentIntelligence })
  return store(made, { syncedAt: made.writtenAt }, call.data)
}

/** One language of a page, as its authors see it. Whether readers see it too, only its text says. */
export function showLanguage(found: Article, first: Article): Variation {
  const { id, languageKey, draft, syncedAt, syncSource, autoSync } = found
  const shared = { id, languageKey, articleId: id, title: draft.title }
  if (found.id === first.id) return shared
  return {
    ...shared,
    syncedAt,
    syncStatus: syncStatusOf(found, first),
    syncDetail: { syncSource: syncSource ?? SyncSource.User },
    autoSync: autoSync ?? false,
  }
}

const syncStatusOf = ({ syncedAt }: Article, first: Article) =>
  syncedAt && syncedAt < first.writtenAt ? SyncStatus.OutOfSync : SyncStatus.InSync

const asVariation = (post: Post): PublishedText => ({ ...post, id: articleIdOf(post), languageKey: post.baseLanguage })

/** Until somebody writes in it. */
function readPublished(text: PublishedText, post: Post): Article {
  const { title, caption, summary = post.summary, attachments = post.attachments } = text
  const banner = attachments.find(({ key, embedType }) => key === bannerKey || embedType === 'Inline')
  const draft: Text = {
    title,
    caption,
    ...(summary && { summary }),
    content: contentOf(text),
    attachments: attachments.map((one) => (one === banner ? { ...one, key: bannerKey } : one)),
  }
  const [author] = post.authorIds
  const published = { id: `${text.id}-1`, createdAt: post.publishedAt, createdByUserId: author, text: draft }
  return {
    ...article({ postId: post.id, languageKey: text.languageKey, draft }),
    id: text.id,
    createdAt: post.createdAt,
    writtenAt: post.createdAt,
    writtenBy: author,
    versions: post.status === 'Draft' ? [] : [published],
  }
}

const bannerKey = 'bannerImageUrl'

/** As it lies with the post. */
const asRead = ({ title = '', caption = '', content, summary, attachments = [] }: Text) => ({
  title,
  caption,
  content,
  article: undefined,
  summary,
  attachments,
})

/** Servers have a name of their own for them. */
const nameQuotes = ({ blocks, ...content }: RichTextContent): RichTextContent => ({
  ...content,
  blocks: blocks?.map((block) => (block.type === 'blockquote' ? { ...block, type: 'block-quote' } : block)),
})
