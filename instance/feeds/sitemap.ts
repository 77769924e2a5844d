import type { CollectionEntry } from '~/data/feeds/topic-collection'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import type { Post } from '../posts/post'
import { isNewsFor, maySeePost, newestPosts, showPerson } from '../posts/posts'
import { statusOf } from '../posts/publication'
import type { Feed, SitemapEntry } from './feed'

/*
 * How a topic arranges its pages, at any depth. A page has a line as soon as it is in the topic, though nobody has put it
 * anywhere yet.
 */

/** What is sent to change a line. */
export interface EntryChanges {
  name?: string
  /** None, or an empty one, for the top. */
  parentId?: string | null
  /** Its place among those that people see there. */
  position?: number
  isDisabled?: boolean
}

/** Also what only some people see. */
function fullSitemap({ id, sitemap = [] }: Feed, call: Call): SitemapEntry[] {
  const placed = new Set(allIn(sitemap).map(({ pageId }) => pageId))
  const others = newestPosts(call).filter(
    (post) => post.postType === 'Page' && post.feedIds.includes(id) && !placed.has(post.id),
  )
  return [...sitemap, ...others.map((page) => ({ id: `${id}-${page.id}`, name: '', pageId: page.id, children: [] }))]
}

const allIn = (entries: readonly SitemapEntry[]): SitemapEntry[] =>
  entries.flatMap((entry) => [entry, ...allIn(entry.children)])

/** Also one that isn't out yet, for those who write it. */
const pageOfEntry = ({ pageId }: SitemapEntry, topicId: string, call: Call): Post | undefined => {
  const page = pageId ? call.data.posts.find(pageId) : undefined
  return page?.feedIds.includes(topicId) && page.status !== 'Blocked' && maySeePost(page, call) ? page : undefined
}

const isSeen = (entry: SitemapEntry, topicId: string, call: Call): boolean =>
  !entry.pageId || pageOfEntry(entry, topicId, call) !== undefined

export const showSitemap = (topic: Feed, call: Call): CollectionEntry[] =>
  showEntries(fullSitemap(topic, call), topic.id, call)

const showEntries = (entries: readonly SitemapEntry[], topicId: string, call: Call): CollectionEntry[] =>
  entries
    .filter((entry) => isSeen(entry, topicId, call))
    .map((entry, position) => {
      const { id, name, isDisabled = false, children } = entry
      const page = pageOfEntry(entry, topicId, call)
      return {
        name: page ? page.title || (page.name ?? '') : name,
        isDisabled,
        position,
        children: showEntries(children, topicId, call),
        item: { id, topicId, ...(page ? describePage(page, call) : { type: 'Folder' }) },
      }
    })

function describePage(page: Post, call: Call): CollectionEntry['item'] {
  const author = showPerson(page.authorIds[0] ?? '', call.data)
  const picture = page.attachments[0] && call.data.contents.find(page.attachments[0].contentId)
  const thumbnailUrl = picture && pictureOf(picture, call, 'image-low')?.url
  return {
    type: 'Page',
    referenceId: page.id,
    status: statusOf(page),
    isInactive: !isNewsFor(page, call),
    referenceUpdatedAt: page.updatedAt,
    ...(thumbnailUrl && { thumbnailUrl }),
    ...(author && { referenceAuthorName: author.displayName }),
  }
}

export function addEntry(topic: Feed, { name = '', ...place }: EntryChanges, call: Call): void {
  if (!name.trim()) throw new Refusal(400, 'It needs a name.')
  const entry = { id: newRecord().id, name, children: [] }
  save(topic, put(fullSitemap(topic, call), entry, { parentId: null, ...place }, topic.id, call), call)
}

export function changeEntry(topic: Feed, entryId: string, changes: EntryChanges, call: Call): void {
  const sitemap = fullSitemap(topic, call)
  const before = allIn(sitemap).find(({ id }) => id === entryId)
  if (!before) throw new Refusal(404)
  const { name = before.name, isDisabled = before.isDisabled, parentId, position } = changes
  const entry = { ...before, name, isDisabled }
  if (parentId === undefined && position === undefined) {
    return save(topic, replace(sitemap, entryId, [entry]), call)
  }
  if (allIn([before]).some(({ id }) => id === parentId)) throw new Refusal(400, 'Nothing can lie within itself.')
  const place = { parentId: parentId === undefined ? parentOf(sitemap, entryId) : parentId, position }
  return save(topic, put(replace(sitemap, entryId, []), entry, place, topic.id, call), call)
}

/** What lies below it moves up into its place. */
export function removeEntry(topic: Feed, entryId: string, call: Call): void {
  const sitemap = fullSitemap(topic, call)
  const entry = allIn(sitemap).find(({ id }) => id === entryId)
  if (!entry) throw new Refusal(404)
  save(topic, replace(sitemap, entryId, entry.children), call)
}

/** After pages were made one. */
export const withPageInstead = (sitemap: readonly SitemapEntry[], idOf: (id: string) => string): SitemapEntry[] => {
  const seen = new Set<string>()
  const visit = (entries: readonly SitemapEntry[]): SitemapEntry[] =>
    entries.flatMap((entry) => {
      const pageId = entry.pageId && idOf(entry.pageId)
      if (pageId && seen.has(pageId)) return visit(entry.children)
      if (pageId) seen.add(pageId)
      return [{ ...entry, pageId, children: visit(entry.children) }]
    })
  return visit(sitemap)
}

const save = ({ id }: Feed, sitemap: SitemapEntry[], { data }: Call): void => void data.feeds.change(id, { sitemap })

const replace = (entries: readonly SitemapEntry[], id: string, by: SitemapEntry[]): SitemapEntry[] =>
  entries.flatMap((entry) => (entry.id === id ? by : [{ ...entry, children: replace(entry.children, id, by) }]))

const parentOf = (entries: readonly SitemapEntry[], id: string): string | null =>
  allIn(entries).find(({ children }) => children.some((child) => child.id === id))?.id ?? null

function put(
  entries: readonly SitemapEntry[],
  entry: SitemapEntry,
  { parentId, position }: EntryChanges,
  topicId: string,
  call: Call,
): SitemapEntry[] {
  if (parentId) {
    const parent = allIn(entries).find(({ id }) => id === parentId)
    if (!parent) throw new Refusal(404, 'The group is gone.')
    const children = put(parent.children, entry, { position }, topicId, call)
    return replace(entries, parentId, [{ ...parent, children }])
  }
  // Some in between may be seen by others only.
  const next = position === undefined ? undefined : entries.filter((one) => isSeen(one, topicId, call))[position]
  const index = next ? entries.indexOf(next) : entries.length
  return entries.toSpliced(index, 0, entry)
}
