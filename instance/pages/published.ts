/*
 * Turns a post into what readers get. showPublished picks one language for title, caption and
 * body, while summary and attachments come from showPost whichever language was picked. The list
 * of languages starts with the post's own text, followed by its variations. contentOf prefers
 * block content and otherwise has blocksOf cut the older markup into blocks.
 */
import type { PublishedArticle } from '~/data/pages/page'
import type { RichTextBlock, RichTextContent } from '~/platform/texts/rich-text'
import type { Call } from '../core/service'
import { articleIdOf, type Post } from '../posts/post'
import { showPost } from '../posts/posts'

type Text = Pick<Post, 'id' | 'title' | 'caption' | 'article' | 'content'>

/** A page or a story as people read it, in their language if there is such a version. */
export function showPublished(post: Post, call: Call): PublishedArticle {
  // "de-AT" becomes "de-at", which starts with the key "de", so that variation is taken. Without a
  // match the post's own text is.
  const language = call.query.preferredvariation?.toLowerCase()
  const text = post.variations.find(({ languageKey }) => language?.startsWith(languageKey)) ?? post
  const { summary, summarySource, attachments = [] } = showPost(post, call)
  const firstId = articleIdOf(post)
  const first = { id: firstId, languageKey: post.baseLanguage, articleId: firstId, title: post.title }
  return {
    id: post.id,
    title: text.title || (post.name ?? ''),
    caption: text.caption,
    article: {
      id: text === post ? firstId : text.id,
      content: contentOf(text),
      attachments,
      ...(summary && { summary, summarySource }),
    },
    variations: {
      primaryVariation: first,
      items: [
        first,
        ...post.variations.map(({ id, languageKey, title }) => ({ id, languageKey, title, articleId: id })),
      ],
    },
  }
}

/** The body as editors write it. Older texts are markup. */
export const contentOf = ({ content, article, caption }: Text): RichTextContent =>
  content ?? { blocks: blocksOf(article ?? `<p>${caption}</p>`), entityMap: {} }

/**
 * Tags missing here, such as p, become 'unstyled'.
 */
const typeOf: Record<string, string> = { h2: 'header-two', h3: 'header-three', li: 'unordered-list-item' }

/**
 * Keys count matches before empty ones are dropped, so they can have gaps:
 * `<p>a</p><p></p><p>b</p>` gives t0 and t2.
 */
const blocksOf = (markup: string): RichTextBlock[] =>
  [...markup.matchAll(/<(h2|h3|p|li)\b[^>]*>(.*?)<\/\1>/gs)].flatMap(([, tag = 'p', inner = ''], index) => {
    const text = inner
      .replaceAll(/<[^>]+>/g, '')
      .replaceAll('&amp;', '&')
      .trim()
    return text ? { key: `t${index}`, type: typeOf[tag] ?? 'unstyled', text } : []
  })
