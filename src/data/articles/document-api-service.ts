import { address, type Address } from '~/platform/requests/address'
import { addressOfPage, mapListPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { Article, ArticleAttachment, ArticleVersion } from './article'

export const documentApiService = {
  /** With the changes that nobody has published yet. */
  getArticle: (id: string): Task<Article> => read(address`${base()}/articles/${id}`),
  getPublishedArticle: (id: string): Task<Article> => read(address`${base()}/articles/${id}/published`),

  /** @deprecated Use `articleDrafts`: this overwrites what others have written. */
  updateArticle: (
    id: string,
    title: string,
    content: Article['content'],
    attachments?: ArticleAttachment[],
  ): Task<unknown> => documentApiService.patchArticle(id, { title, content, attachments }),

  /** Changes only the fields that are given. */
  patchArticle: (id: string, changes: Partial<Article>): Task<Partial<Article> | undefined> =>
    sendHttpRequest<Partial<Article> | undefined>({
      url: address`${base()}/articles/${id}`,
      method: 'PATCH',
      data: changes,
    }).map((article) => article && nameQuotesAsEditorsDo(article)),

  /** Takes the attachment's key, such as "bannerImageUrl", or the id of its content. */
  removeArticleAttachment: (id: string, attachment: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/articles/${id}/attachments/${attachment}`, method: 'DELETE' }),

  /** Goes back to what was published last. */
  discardDraftArticle: (id: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/articles/${id}/draft`, method: 'DELETE' }),

  /** Some servers send the bare list. */
  getArticleVersions: (id: string): Task<ListPage<ArticleVersion>> =>
    sendHttpRequest<ArticleVersion[] | ListPage<ArticleVersion>>({
      url: addressOfPage(address`${base()}/articles/${id}/instances`),
    }).map((sent) =>
      mapListPage(
        Array.isArray(sent) ? { items: sent, size: sent.length } : sent,
        (version: ArticleVersion) => version,
      ),
    ),

  /** Makes an old version the draft, and publishes it on request. */
  restoreArticleVersion: (id: string, versionId: string, publish?: boolean): Task<unknown> =>
    sendHttpRequest({
      url: address`${base()}/articles/${id}/instances/${versionId}/restore`,
      method: 'POST',
      data: { publish: publish === true },
    }),

  deleteArticle: (id: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/articles/${id}`, method: 'DELETE' }),
}

const base = configurationService.getDocumentServiceUrl

const read = (url: Address) => sendHttpRequest<Article>({ url }).map(nameQuotesAsEditorsDo)

/** The server writes "block-quote" for what editors and readers know as "blockquote". */
function nameQuotesAsEditorsDo<Sent extends Partial<Article>>(article: Sent): Sent {
  for (const block of article.content?.blocks ?? []) {
    if (block.type === 'block-quote') block.type = 'blockquote'
  }
  return article
}
