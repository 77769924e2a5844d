/*
 * Builds the operations that suggest captions, summaries and tags for an article, and those for
 * its audio. Each of them exists for the page and, except for tags, for one variation too. A
 * request's text is found by textOf, goes through rewrite or suggestTags, and is then answered at
 * once or streamed.
 */
import { rewrite } from '../ai/rewrite'
import { streamText, withAI } from '../ai/with-ai'
import { articlesOf } from '../articles/articles'
import type { Call, Operations } from '../core/service'
import { narrate, showNarration } from '../posts/narration'
import type { Post } from '../posts/post'

/** What the AI makes of a page, or of one of its languages, and how it sounds. */
export function articleSuggestions(path: string, toEdit: (call: Call) => Post): Operations {
  // An unknown or absent variationId falls back to the first language. The title stands in only
  // when no block has text.
  const textOf = (call: Call): string => {
    const articles = articlesOf(toEdit(call), call.data)
    const { title = '', content } =
      (articles.find(({ id }) => id === call.params.variationId) ?? articles[0])?.draft ?? {}
    const body = content?.blocks?.flatMap((block) => block.text || []) ?? []
    return body.join(' ') || title
  }
  const suggestCaption = (call: Call) => rewrite(textOf(call), { type: 'Custom' })
  const suggestSummary = (call: Call) => rewrite(textOf(call), { type: 'Shorten' })
  // A string is announced as 'Text', a list, as tags are, as 'Array'.
  const answer = (result: string | string[]) => ({
    items: [{ type: 'Custom', resultType: Array.isArray(result) ? 'Array' : 'Text', result }],
  })

  const texts = ['', '/variations/:variationId'].flatMap((place): [string, Operations[string]][] => [
    [`POST ${path}/:id${place}/caption`, (call) => answer(suggestCaption(call))],
    [`POST ${path}/:id${place}/summary`, (call) => answer(suggestSummary(call))],
    [`POST ${path}/:id${place}/caption/stream`, (call) => streamText(suggestCaption(call), 'Custom', call)],
    [`POST ${path}/:id${place}/summary/stream`, (call) => streamText(suggestSummary(call), 'Custom', call)],
  ])
  const audio = ['', '/variations/:variationId'].flatMap((place): [string, Operations[string]][] => [
    [`GET ${path}/:id${place}/audio`, showNarration],
    [`POST ${path}/:id${place}/audio`, narrate],
  ])
  // Only the operations that make text are wrapped by withAI; audio stays outside it.
  return {
    ...withAI({
      ...Object.fromEntries(texts),
      [`POST ${path}/:id/tags`]: (call: Call) => answer(suggestTags(textOf(call), toEdit(call), call)),
    }),
    ...Object.fromEntries(audio),
  }
}

/** Tags of other posts that the text has a word of. */
function suggestTags(text: string, { tags }: Post, { data, body }: Call): string[] {
  const {
    count = 5,
    excludedTags = [],
    includedTags,
  } = body<{ count?: number; excludedTags?: string[]; includedTags?: string[] } | undefined>() ?? {}
  // A given includedTags replaces the tags of all posts, so an empty list yields no suggestions.
  // The Set drops tags that several posts share.
  const known = includedTags ?? [...new Set(data.posts.all().flatMap((post) => post.tags))]
  const words = text.toLowerCase()
  // Case is ignored when looking for a tag in the text, but counts when leaving out the post's own
  // and the excluded tags. The cut to count comes last, so left-out tags take up no places.
  return known
    .filter((tag) => words.includes(tag.toLowerCase()) && ![...tags, ...excludedTags].includes(tag))
    .slice(0, count)
}
