import { randomUUID } from 'node:crypto'
import { html } from 'hono/html'
import { callsTo } from '../core/call-log'
import type { Data } from '../core/data'
import { richText, says } from '../core/rich-text'
import type { Person } from '../core/person'
import type { Article } from './article'
import { articlesOf, writeDraft } from './articles'

interface OpenArticle {
  article: Article
  /** Somebody other than who reads it. */
  colleague: Person
}

/** For trying two authors: the texts that editors have read last, and a colleague who writes in them. */
export function showOpenArticles(data: Data) {
  const open = findOpenArticles(data)
  if (open.length === 0) return ''
  return html`<section class="panel">
    <h2>Pages that somebody is writing</h2>
    <ul>
      ${open.map(({ article: { id, draft, languageKey }, colleague }) => {
        const name = `${draft.title || 'Untitled'} (${languageKey})`
        return html`<li>
          <span>${name}</span>
          <form method="post" action="/demo/colleague">
            <button name="article" value="${id}">Let ${colleague.displayName} write in “${name}”</button>
          </form>
        </li>`
      })}
    </ul>
  </section>`
}

/** Adds a line at the end. */
export function writeAsColleague(articleId: string, data: Data): void {
  const open = findOpenArticles(data).find(({ article }) => article.id === articleId)
  if (!open) return
  const { article, colleague: me } = open
  const { blocks = [], entityMap = {} } = article.draft.content ?? {}
  const [line] = richText(says(`${me.firstName} was here at ${new Date().toISOString().slice(11, 19)}.`)).blocks ?? []
  const added = line ? [{ ...line, key: randomUUID().slice(0, 8) }] : []
  writeDraft(article, { content: { blocks: [...blocks, ...added], entityMap } }, { data, me })
}

function findOpenArticles(data: Data): OpenArticle[] {
  const readers = new Map<string, string | undefined>()
  for (const { url, login } of callsTo(data).toReversed()) {
    const id = /\/document\/articles\/([^/?]+)$/.exec(url)?.[1]
    if (id && !readers.has(id)) readers.set(id, login?.personId)
  }
  const pages = data.posts.all().filter(({ postType }) => postType === 'Page' || postType === 'Story')
  const articles = pages.flatMap((page) => articlesOf(page, data))
  return [...readers].slice(0, 5).flatMap(([id, readerId]) => {
    const article = articles.find((one) => one.id === id)
    const colleague = article && findColleague(article, readerId, data)
    return colleague ? [{ article, colleague }] : []
  })
}

/** Another author of the page, or somebody else whom people know. */
function findColleague({ postId }: Article, readerId: string | undefined, data: Data): Person | undefined {
  const authors = data.posts.get(postId).authorIds.flatMap((id) => data.people.find(id) ?? [])
  const known = data.people.all().filter(({ offer }) => offer)
  return [...authors, ...known].find(({ id }) => id !== readerId)
}
