import type * as stored from './article'
import type { Article, ArticleVersion } from '~/data/articles/article'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { merge, newRecord } from '../core/table'
import { contentOf } from '../pages/published'
import { findPost, mayChange } from '../posts/posts'

export const service = defineService({
  operations: {
    'GET /articles/:id': (call) => {
      const { id } = call.params
      if (call.data.articles.find(id)) return show(toEdit(call), toEdit(call).draft)
      if (!mayChange(findPost(id, call), call)) throw new Refusal(403)
      return showTextOfPost(id, call)
    },
    'GET /articles/:id/published': (call) => {
      const article = call.data.articles.find(call.params.id)
      return article ? show(article, lastOf(article)) : showTextOfPost(call.params.id, call)
    },
    'PATCH /articles/:id': (call) => setDraft(call, ({ draft }) => merge(draft, call.body())),
    'DELETE /articles/:id': (call) => call.data.articles.remove(toEdit(call).id),
    'DELETE /articles/:id/draft': (call) => setDraft(call, lastOf),
    'DELETE /articles/:id/attachments/:attachment': (call) =>
      setDraft(call, ({ draft }) => {
        const others = draft.attachments?.filter(
          ({ key, contentId }) => ![key, contentId].includes(call.params.attachment),
        )
        if (others?.length === draft.attachments?.length) throw new Refusal(404)
        return { ...draft, attachments: others }
      }),

    'GET /articles/:id/instances': (call) => {
      const versions = toEdit(call).versions.map(({ id, createdAt, text }): ArticleVersion => ({
        id,
        createdAt,
        title: text.title,
      }))
      return pageOf(versions.toReversed(), call)
    },
    'POST /articles/:id/instances/:versionId/restore': (call) => {
      const { publish } = call.body<{ publish: boolean }>()
      const { versions } = toEdit(call)
      const version = versions.find(({ id }) => id === call.params.versionId)
      if (!version) throw new Refusal(404)
      if (publish) {
        const { id, createdAt } = newRecord()
        call.data.articles.change(call.params.id, { versions: [...versions, { ...version, id, createdAt }] })
      }
      return setDraft(call, () => version.text)
    },
  },
})

/** Pages and stories of the feed keep each language version with the post. */
function showTextOfPost(id: string, call: Call): Article {
  const post = findPost(id, call)
  const text = post.variations.find((variation) => variation.id === id) ?? post
  const languageKey = 'languageKey' in text ? text.languageKey : post.baseLanguage
  const languageType = text === post ? 'Primary' : 'Secondary'
  return {
    id,
    title: text.title,
    caption: text.caption,
    content: contentOf(text),
    language: { languageType, languageKey, isPrimary: text === post },
    updatedAt: post.updatedAt,
  }
}

/** Drafts and versions are for editors only. */
function toEdit({ data, me, params }: Call<'/:id'>): stored.Article {
  if (!hasRight(me, 'channels.channel.*.rw')) throw new Refusal(403)
  return data.articles.get(params.id)
}

function setDraft(call: Call<'/:id'>, change: (article: stored.Article) => stored.Article['draft']): Article {
  const article = call.data.articles.change(call.params.id, { draft: change(toEdit(call)) })
  return show(article, article.draft)
}

const show = ({ id, createdAt, updatedAt }: stored.Article, text: stored.Article['draft']): Article => ({
  id,
  ...text,
  createdAt,
  updatedAt,
})

function lastOf({ versions }: stored.Article): stored.Article['draft'] {
  const last = versions.at(-1)
  if (!last) throw new Refusal(404)
  return last.text
}
