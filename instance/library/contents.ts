import type { ContentFields, ServerContent } from '~/data/library/content'
import type { ServerChannelAllocation, ServerContentAllocation } from '~/data/library/library'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { drawCard } from '../cards/card-picture'
import { metadataOf } from '../cards/packages'
import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import { groupBy } from '../core/derive'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord, omit } from '../core/table'
import { attachedFiles, type Content } from './content'
import type { Channel } from '../channels/channel'
import { showChannel } from '../channels/channels'
import { findReaching } from '../channels/reaching'
import { playlistOf } from '../playlists/playlist-items'
import { channelsWith } from '../playlists/where-shown'
import { asInLibrary, permissionOnPlace, refuseLibraryName, itemToChange, type LibraryPlace } from './access'
import { addressOf, isCard } from './content-address'
import { readChanges } from './content-changes'
import { typeOfFile } from './file-types'
import { pathTo, readFolderId, withFoldersBelow } from './folder-tree'
import { refuseDamaged, sharedFolders } from './folders'
import { isGivenTo } from './given'

export const contents = collection('contents', {
  ...asInLibrary,
  show: showContent,
  search: ({ name, tags = [], description = '' }) => [name, ...tags, description].join(' '),
  filters: {
    folderId: ({ folderId }, ids, { query, data }) => {
      const wanted = ids.map(readFolderId)
      if (query.isincludesubfolders !== 'true') return wanted.includes(folderId ?? null)
      return wanted.includes(null) || pathTo(folderId, data).some(({ id }) => wanted.includes(id))
    },
    created: ({ createdAt }, [range]) => isWithin(createdAt, range),
    expiry: ({ expiryDate }, [range]) => isWithin(expiryDate, range),
  },
})

/** Two moments with "/" between them. */
function isWithin(moment: string | undefined, range = ''): boolean {
  const [from = NaN, to = NaN] = range.split('/').map(Date.parse)
  const time = Date.parse(moment ?? '')
  return time >= from && time <= to
}

export const contentOperations: Operations = {
  'GET /contents': listContents,
  'GET /:libraryId/contents': listContents,
  'POST /contents': async (call) => {
    const content = makeContent(call)
    refuseLibraryName(content.name)
    itemToChange(content, call)
    const metadata = isCard(content) ? await metadataOf(content.templateType) : content.metadata
    const picture = content.picture ?? drawnFor(content, call)
    const added = call.data.contents.add({ ...content, metadata, ...(picture && { picture }) })
    // Whoever asks for something new knows where it lies.
    return { ...showContent(added, call), folderId: undefined }
  },
  'PUT /contents/:id': (call) => {
    const content = itemToChange(call.data.contents.get(call.params.id), call)
    const changes = readChanges(call.body(), content, call.data)
    const changed = itemToChange({ ...content, ...changes }, call)
    refuseLibraryName(changed.name)
    return showContent(call.data.contents.change(content.id, { ...changes, ...drawAnew(content, changes) }), call)
  },
  'POST /contents/move': (call) => {
    const { contentIds, folderId, libraryId } = call.body<{ contentIds: string[] } & LibraryPlace>()
    const place = itemToChange({ libraryId, folderId: readFolderId(folderId) ?? undefined }, call)
    contentIds
      .map((id) => itemToChange(call.data.contents.get(id), call))
      .forEach(({ id }) => call.data.contents.change(id, place))
  },
  'DELETE /contents/:id': (call) => removeContents([call.params.id ?? ''], call),
  'POST /contents/delete': (call) => removeContents(call.body<{ contentIds: string[] }>().contentIds, call),
  // People find by themselves only what lies in their libraries, and read what others gave them too.
  'GET /contents/:id': (call) => showContent(toRead(call), call),
  'GET /contents/shared': (call) => {
    const shared = withFoldersBelow(
      sharedFolders(call).map(({ id }) => id),
      call.data,
    )
    return contents.page(
      call,
      call.data.contents.all().filter(({ folderId }) => folderId && shared.has(folderId)),
    )
  },
  'GET /contents/categories': (call) => pageOf(categories, call),
  'GET /contents/:id/article': (call) => {
    // A playlist shows posts as contents. What people write about them stands in the post.
    if (call.data.posts.find(call.params.id)) return { id: call.params.id, version: 1, text: '' }
    const { id, article: text = '', createdAt, updatedAt } = toRead(call)
    return { id, version: 1, text, createdAt, updatedAt }
  },

  'GET /contents/:id/allocations': (call) => {
    const { includesourceobject: isWhole, ...query } = call.query
    const { id } = call.data.contents.get(call.params.id)
    const allocations = channelsOf(id, call).map((channel): ServerChannelAllocation => ({
      id: `${id} ${channel.id}`,
      channelId: channel.id,
      channelName: channel.name,
      channelType: channel.type,
      ...(isWhole === 'true' && { channel }),
    }))
    return pageOf(allocations, { ...call, query })
  },
  'GET /contents/allocations': (call) => {
    const { targetid: targetId = '', targettype: _, ...query } = call.query
    const played = channelsFor(targetId, call).flatMap((channel) =>
      playlistOf(channel, call).map((item) => ({ channel, item })),
    )
    const byContent = groupBy(played, ({ item }) => [item.contentId])
    const allocations = [...byContent.entries()].map(([contentId, entries]) => ({
      contentId,
      contentName: entries[0]?.item.name ?? '',
      contentType: entries[0]?.item.type ?? '',
      contentNativeDuration: entries[0]?.item.content?.nativeDuration ?? 0,
      channels: [...new Set(entries.map(({ channel }) => channel))],
    }))
    return pageOf(
      allocations,
      { ...call, query },
      { search: ['contentName'] },
      ({ channels, ...allocation }): ServerContentAllocation => ({
        ...allocation,
        channelSources: channels.map((channel) => showChannel(channel, call)),
      }),
    )
  },

  'GET /tags': listTags,
  'GET /:libraryId/contents/tags': listTags,
}

/** A channel itself, or those that reach somebody or something. */
function channelsFor(targetId: string, call: Call): Channel[] {
  const channels = call.data.channels.all().filter((channel) => isOfSameAccount(channel, call.me))
  const own = channels.filter(({ id }) => id === targetId)
  if (own.length > 0) return own
  const reaching = findReaching(targetId, channels, { ...call, query: { resolvemembership: 'true' } })
  return channels.filter((channel) => reaching.includes(channel))
}

/** In place of the picture that a server takes of a card, or fetches from elsewhere. */
function drawnFor({ type, templateId, model }: Content, { data }: Call): Content['picture'] {
  if (type === RAZEnums.ContentType.Dynamic_Media) return 'boathouse.svg'
  return model ? drawCard(model) : data.cardTemplates.find(templateId)?.picture
}

/** A card whose words are others now, also below a picture that somebody has chosen for it. */
function drawAnew({ usualPicture }: Content, { model, picture }: Partial<Content>): Partial<Content> {
  if (!model) return {}
  return usualPicture === undefined && !picture ? { picture: drawCard(model) } : { usualPicture: drawCard(model) }
}

/** All or none. */
const removeContents = (ids: string[], call: Call): void =>
  ids.map((id) => itemToChange(call.data.contents.get(id), call)).forEach(({ id }) => call.data.contents.remove(id))

function toRead(call: Call, id = call.params.id): Content {
  const content = call.data.contents.get(id)
  const isHere = isOfSameAccount(content, call.me) && (asInLibrary.maySee(content, call) || isGivenTo(content, call))
  if (!isHere) throw new Refusal(404)
  return content
}

const categories = [
  { id: '8005ccf3-4336-4d85-8ca8-cdbaecda2e12', name: 'Safety and compliance' },
  { id: 'b4c3a2ce-52f1-4d17-8a8e-3f2c9a7d1e05', name: 'Around the harbour', color: '#3E7CB1' },
]

function listContents(call: Call) {
  refuseDamaged(call.query.folderid, call)
  return contents.page(call, listed(call))
}

/** Files of posts, floors and the like belong to these, and stand in no list. */
const listed = ({ data }: Call) => data.contents.all().filter(({ libraryId }) => libraryId !== attachedFiles)

export function showContent(content: Content, call: Call): ServerContent {
  return {
    ...omit(content, kept),
    libraryName: call.data.libraries.find(content.libraryId)?.name,
    permission: permissionOnPlace(content, call),
    contentUrl: addressOf(content, call),
  }
}

/** What nobody reads with a content. */
const kept = ['file', 'picture', 'usualPicture', 'accountId', 'article', 'model', 'password'] as const

/** A copy of another one, or what was sent, with the file's name out of its address. */
function makeContent(call: Call): Content {
  const { data, me, body } = call
  const made = { ...newRecord(), createdById: me.id }
  const { sourceContentId, ...sent } = body<ContentFields & { sourceContentId?: string }>()
  const place = { libraryId: sent.libraryId ?? '', folderId: readFolderId(sent.folderId) ?? undefined }
  if (sourceContentId) return { ...toRead(call, sourceContentId), ...made, ...place }
  const fileName = decodeURIComponent(sent.contentUrl?.split('/').at(-1) ?? '') || (sent.name ?? '')
  const begun = {
    ...made,
    name: sent.name ?? '',
    type: sent.type ?? typeOfFile(fileName),
    tags: [],
    ...place,
    fileName,
  }
  return { ...begun, ...readChanges(sent, begun, data) }
}

function channelsOf(contentId: string, call: Call) {
  const ids = channelsWith(call.data.contents.get(contentId), call.data)
  return ids.map((id) => showChannel(call.data.channels.get(id), call))
}

/** Of everything, or of a library, or of one of its folders. */
function listTags(call: Call) {
  const { folderid: folderId, ...query } = call.query
  // Whoever knows only the folder writes the empty id for its library.
  const libraryId = call.params.libraryId === RAZEnums.Guid.Empty ? undefined : call.params.libraryId
  const found = listed(call)
    .filter((one) => asInLibrary.maySee(one, call))
    .filter((one) => (!libraryId || one.libraryId === libraryId) && (!folderId || one.folderId === folderId))
  const tags = new Set(found.flatMap((one) => one.tags))
  return pageOf(
    [...tags].map((value) => ({ value })),
    { ...call, query },
  )
}
