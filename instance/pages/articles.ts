import type { MergedPages, NewPage, PageChanges, StoredPage } from '~/data/pages/page'
import { articlesOf, publishArticles, showToReaders, store } from '../articles/articles'
import { isOfSameAccount } from '../core/accounts'
import { withPageInstead } from '../feeds/sitemap'
import { allOrNothing } from '../core/batch'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import { mayPostIn, takes, type AnyFeed } from '../feeds/feeds'
import { changePost, removePost } from '../posts/drafts'
import { describeForManagers, managedChoice, postsToManage } from '../posts/managed-posts'
import { post, type Post } from '../posts/post'
import { findPost, mayChange, mayPostInAll, permissionOf, showPost } from '../posts/posts'
import { readWindow, showWindow, statusOf } from '../posts/publication'
import { showPublished } from './published'
import { articleSuggestions } from './suggestions'
import { showLanguages, variationOperations } from './variations'

/** Pages and stories are posts of the feed too. Each type answers at an address of its own. */
export const articleOperations = (postType: 'Page' | 'Story', path: string): Operations => {
  const find = (call: Call) => {
    const found = findPost(call.params.id, call)
    if (found.postType !== postType) throw new Refusal(404)
    return found
  }
  const toEdit = (call: Call) => {
    const found = find(call)
    if (!mayChange(found, call)) throw new Refusal(403)
    return found
  }
  const remove = (id: string, call: Call) =>
    removePost({ ...call, params: { id: find({ ...call, params: { id } }).id } })
  /** Answers the whole list of feeds in which it is from now on. */
  const file = (call: Call) => {
    const { id, feedIds } = toEdit(call)
    const sent = call.body<{ topicIds?: string[]; feedIds?: string[] }>()
    const wanted = sent.topicIds ?? sent.feedIds ?? []
    const added = wanted.filter((feedId) => !feedIds.includes(feedId))
    if (added.length > 0) mayPostInAll(added, postType, call)
    call.data.posts.change(id, { feedIds: wanted })
    return wanted
  }

  return {
    [`GET ${path}`]: (call) =>
      pageOf(
        postsToManage(call)
          .filter((one) => one.postType === postType)
          .map((one) => ({ ...describeForManagers(one, call.data), publishStatus: publishStatusOf(one) })),
        call,
        articleChoice,
        ({ id }) => show(call.data.posts.get(id), call),
      ),
    [`GET ${path}/:id`]: (call) => show(toEdit(call), call),
    [`GET ${path}/:id/published`]: (call) => {
      const found = find(call)
      if (found.status !== 'Published') throw new Refusal(404)
      return showPublished(found, call)
    },
    [`POST ${path}`]: allOrNothing((call) => {
      const { id } = begin(postType, call)
      return change(id, call)
    }),
    [`PATCH ${path}/:id`]: allOrNothing((call) => change(toEdit(call).id, call)),
    [`PUT ${path}/:id/topics`]: file,
    [`PUT ${path}/:id/feeds`]: file,
    [`DELETE ${path}/:id`]: (call) => remove(call.params.id ?? '', call),
    [`POST ${path}/delete`]: allOrNothing((call) => call.body<string[]>().forEach((id) => remove(id, call))),
    [`POST ${path}/merge`]: allOrNothing((call) => merge(call.body<MergedPages>(), toEdit, call)),
    ...variationOperations(path, toEdit),
    ...articleSuggestions(path, toEdit),
  }
}

/** This list can't be narrowed by places or tags. Pages have their topics for that. */
const articleChoice = {
  ...managedChoice,
  filters: { ...managedChoice.filters, feedIds: () => true, tags: () => true },
}

/** Nothing but an empty article, in the language of whoever begins it. */
function begin(postType: 'Page' | 'Story', call: Call): Post {
  const { me, data } = call
  const places: AnyFeed[] = [...data.feeds.all(), ...data.channels.all()]
  const hasPlace = places.some((feed) => isOfSameAccount(feed, me) && mayPostIn(feed, call) && takes(feed, [postType]))
  if (!hasPlace) throw new Refusal(403)
  const baseLanguage = me.preferences?.defaultLanguage?.replace(/-[a-z]{2}$/i, '') ?? 'en'
  const empty = post({
    postType,
    title: '',
    authorIds: [me.id],
    status: 'Draft',
    accountId: me.accountId,
    baseLanguage,
  })
  return data.posts.add({ ...empty, ...newRecord() })
}

/** What isn't sent stays as it was. */
function change(id: string, call: Call): StoredPage {
  const { data } = call
  const { name, status, schedule, caption, attachments } = call.body<Partial<NewPage & PageChanges> | undefined>() ?? {}
  // What came out is still known to its authors when it is taken back.
  articlesOf(data.posts.get(id), data).forEach((article) => store(article, {}, data))
  changePost({ ...call, params: { id }, body: <Body>() => (call.body<Body | undefined>() ?? {}) as Body })
  const before = data.posts.get(id)
  const [first] = articlesOf(before, data)
  if (first && (caption !== undefined || attachments)) {
    const cover = before.attachments.map((one) => ({ ...one, key: 'bannerImageUrl' }))
    const sent = { ...(caption !== undefined && { caption }), ...(attachments && { attachments: cover }) }
    store(first, { draft: { ...first.draft, ...sent } }, data)
  }
  const isPublished = status === 'Published'
  if (isPublished && before.feedIds.length === 0) throw new Refusal(400, 'It has no place yet where people find it.')
  const changed = data.posts.change(id, {
    ...(name !== undefined && { name }),
    ...(status && { status: isPublished ? 'Published' : 'Draft' }),
    ...(isPublished && before.status === 'Draft' && { publishedAt: new Date().toISOString() }),
    ...(schedule !== undefined && { schedule: schedule ? readWindow(schedule) : undefined }),
  })
  if (isPublished) publishArticles(id, call)
  return show(isPublished ? data.posts.get(id) : changed, call)
}

/** The others become languages of the first one, which is then wherever they were. */
function merge({ primaryPageId, pages }: MergedPages, toEdit: (call: Call) => Post, call: Call): void {
  const { posts, feeds } = call.data
  const found = pages.map(({ id, languageKey }) => ({ languageKey, page: toEdit({ ...call, params: { id } }) }))
  const first = found.find(({ page }) => page.id === primaryPageId)
  const others = found.filter((one) => one !== first)
  const languages = new Set(pages.map(({ languageKey }) => languageKey))
  if (!first || others.length === 0 || languages.size < pages.length) {
    throw new Refusal(400, 'Each page needs a language of its own, and one of them comes first.')
  }
  posts.change(primaryPageId, {
    baseLanguage: first.languageKey,
    feedIds: [...new Set(found.flatMap(({ page }) => page.feedIds))],
  })
  for (const { languageKey, page } of others) {
    const [text] = articlesOf(page, call.data)
    removePost({ ...call, params: { id: page.id } })
    if (text) showToReaders(store(text, { postId: primaryPageId, languageKey }, call.data), call.data)
  }
  const idOfAll = (id: string) => (others.some(({ page }) => page.id === id) ? primaryPageId : id)
  for (const { id, sitemap } of feeds.all()) {
    if (!sitemap) continue
    feeds.change(id, { sitemap: withPageInstead(sitemap, idOfAll) })
  }
}

function publishStatusOf(page: Post): NonNullable<StoredPage['publishStatus']> {
  const status = statusOf(page)
  return status === 'Draft' || status === 'Blocked' ? 'NotPublished' : status
}

function show(page: Post, call: Call): StoredPage {
  const { feeds = [], authors, title, caption, tags, cover, updatedAt, promotingSchedule } = showPost(page, call)
  return {
    id: page.id,
    name: page.name ?? page.title,
    title,
    caption,
    tags,
    authors,
    coverImage: cover,
    status: page.status,
    publishStatus: publishStatusOf(page),
    schedule: page.schedule && showWindow(page.schedule),
    topics: feeds.flatMap(({ id, name, subType }) =>
      id && subType === 'Topic' ? { topicId: id, topicName: name ?? '' } : [],
    ),
    feeds: feeds.flatMap(({ id, name = '', subType = '' }) =>
      id ? { feedId: id, feedName: name, feedType: subType } : [],
    ),
    promotingSchedule,
    variations: showLanguages(page, call.data),
    permission: permissionOf(page, call),
    createdAt: page.createdAt,
    publishedAt: page.publishedAt,
    updatedAt,
  }
}
