import type { Article as ShownArticle, ArticleVersion } from '~/data/articles/article'
import { ArticleEnums } from '~/platform/enums/article-enums'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { articleIdOf } from '../posts/post'
import { showFile } from '../posts/posts'
import type { Article, Text } from './article'
import { articleToEdit, findArticle, publishArticles, readText, showToReaders, store, writeDraft } from './articles'

type OneArticle = Call<'/:id'>
const { LanguageType, VariationVisibility } = ArticleEnums

export const service = defineService({
  operations: {
    'GET /articles/:id': (call) => show(toEdit(call), call),
    'GET /articles/:id/published': (call) => {
      const { found } = findArticle(call.params.id, call)
      return show({ ...found, draft: lastOf(found) }, call)
    },
    'PATCH /articles/:id': (call) => {
      const { visibility, ...sent } = call.body<Partial<ShownArticle>>()
      const found = toEdit(call)
      if (visibility) {
        const isHidden = visibility === VariationVisibility.Hidden
        if (isHidden && isFirst(found, call)) throw new Refusal(400, 'People need one language.')
        showToReaders(store(found, { isHidden }, call.data), call.data)
      }
      const text = readText(pickText(sent), call)
      return show(Object.keys(text).length > 0 ? writeDraft(toEdit(call), text, call) : toEdit(call), call)
    },
    'DELETE /articles/:id': (call) => {
      const found = toEdit(call)
      if (isFirst(found, call)) throw new Refusal(400, 'The others are made of this one.')
      showToReaders({ ...found, versions: [] }, call.data)
      if (call.data.articles.find(found.id)) call.data.articles.remove(found.id)
    },
    'DELETE /articles/:id/draft': (call) => {
      const found = toEdit(call)
      return show(writeDraft(found, lastOf(found), call, { syncSource: found.versions.at(-1)?.syncSource }), call)
    },
    'DELETE /articles/:id/attachments/:attachment': (call) => {
      const found = toEdit(call)
      const { attachments = [] } = found.draft
      const others = attachments.filter(({ key, contentId }) => ![key, contentId].includes(call.params.attachment))
      if (others.length === attachments.length) throw new Refusal(404)
      return show(writeDraft(found, { attachments: others }, call), call)
    },

    'GET /articles/:id/instances': (call) => {
      const versions = toEdit(call).versions.map(({ id, createdAt, createdByUserId, syncSource, text }) => ({
        id,
        createdAt,
        createdByUserId,
        title: text.title,
        syncDetail: { syncSource: syncSource ?? ArticleEnums.SyncSource.User },
      }))
      return pageOf<ArticleVersion>(versions.toReversed(), call)
    },
    'POST /articles/:id/instances/:versionId/restore': (call) => {
      const found = toEdit(call)
      const version = found.versions.find(({ id }) => id === call.params.versionId)
      if (!version) throw new Refusal(404)
      const restored = writeDraft(found, version.text, call, { syncSource: version.syncSource })
      if (call.body<{ publish: boolean }>().publish) publishArticles(found.postId, call)
      return show(restored, call)
    },
  },
})

const toEdit = (call: OneArticle): Article => articleToEdit(call.params.id, call).found

const isFirst = ({ id, postId }: Article, { data }: Call) => articleIdOf(data.posts.get(postId)) === id

function show({ draft, ...found }: Article, call: Call): ShownArticle {
  const isPrimary = isFirst({ draft, ...found }, call)
  return {
    id: found.id,
    ...draft,
    attachments: draft.attachments?.map((one) => ({ ...one, contentUrl: showFile(one.contentId, call).contentUrl })),
    language: {
      languageType: isPrimary ? LanguageType.Primary : LanguageType.Secondary,
      languageKey: found.languageKey,
      isPrimary,
    },
    visibility: found.isHidden ? VariationVisibility.Hidden : VariationVisibility.Visible,
    syncDetail: { syncSource: found.syncSource ?? ArticleEnums.SyncSource.User },
    createdAt: found.createdAt,
    updatedAt: found.writtenAt,
    updatedByUserId: found.writtenBy,
  }
}

function lastOf({ versions }: Article): Text {
  const last = versions.at(-1)
  if (!last) throw new Refusal(404)
  return last.text
}

/** People may send back what they were shown. */
function pickText(sent: Partial<ShownArticle>) {
  const fields = ['title', 'content', 'attachments', 'caption', 'captionSource', 'summary', 'summarySource'] as const
  return Object.fromEntries(fields.filter((field) => field in sent).map((field) => [field, sent[field]])) as Pick<
    Partial<ShownArticle>,
    (typeof fields)[number]
  >
}
