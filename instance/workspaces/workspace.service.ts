/*
 * Answers requests about workspaces, where a person's files wait until other services take them or
 * a zip is made. Files arrive in chunks; a listing says which addresses go into an archive and
 * under which path; a zip task packs that listing at once but reports progress over several polls.
 * Signed-in operations go through find(), which lets only the owner in, while the open ones go by
 * the ids in the address. State lives in the workspace record, mostly replaced through change().
 */
import { randomUUID } from 'node:crypto'
import type { FileListingEntry, Workspace as ShownWorkspace, ZipTask } from '~/data/uploads/workspace'
import { Refusal } from '../core/refusal'
import { defineService, type Call, type OpenCall, type Operations } from '../core/service'
import { newRecord } from '../core/table'
import { answerFile, receiveChunk } from '../core/uploads'
import { zip } from '../core/zip'
import { forGuests } from '../visitors/guests'
import { findSentFile, itemOf, keepFile, maxSize, type Workspace } from './workspace'

type Archive = Workspace['archives'][number]

const aDay = 86_400_000
/** An archive is ready when somebody has asked so often. */
const pollsNeeded = 3

/** Without "https:", and with a slash too many, as such servers write it. */
function uploadUrlOf({ id }: Workspace, { uploadsUrl }: OpenCall): string {
  // The pathname begins with a slash already, which makes the double one. Nothing stands between
  // it and 'workspace', so uploadsUrl has to end in a slash.
  const { host, pathname } = new URL(uploadsUrl)
  return `//${host}/${pathname}workspace/${id}/files`
}

/**
 * The expiry is worked out, not stored: a day after createdAt. A person who can't be found leaves
 * the name empty rather than failing the answer.
 */
function show(workspace: Workspace, call: OpenCall): ShownWorkspace {
  const { id, createdAt, updatedAt, personId, files } = workspace
  const person = call.data.people.find(personId)?.displayName ?? ''
  return {
    id,
    name: `Workspace of ${person}`,
    expiredAt: new Date(Date.parse(createdAt) + aDay).toISOString(),
    fileCount: files.length,
    maxSize,
    currentSize: files.reduce((sum, { content }) => sum + content.length, 0),
    createdAt,
    createdBy: person,
    updatedAt,
    updatedBy: person,
    uploadUrl: uploadUrlOf(workspace, call),
  }
}

/**
 * Somebody else's workspace is answered with 404, not with a refusal that would admit it exists.
 */
function find({ data, me, params }: Call<'/:id'>): Workspace {
  const workspace = data.workspaces.get(params.id)
  if (workspace.personId !== me.id) throw new Refusal(404)
  return workspace
}

/**
 * Progress is counted in polls, not in work done. With 900 bytes, the first poll shows 300 and the
 * second 600, both InProgress; the third shows 900 and Success, and Math.min keeps it there. An
 * archive without content is Failed whatever its count.
 */
const showArchive = (workspace: Workspace, { id, polls, totalBytes, content }: Archive, { uploadsUrl }: OpenCall) =>
  ({
    id,
    status: content ? (polls < pollsNeeded ? 'InProgress' : 'Success') : 'Failed',
    totalBytes,
    totalReadBytes: Math.round((totalBytes * Math.min(polls, pollsNeeded)) / pollsNeeded),
    fileUrl: `${uploadsUrl}workspace/${workspace.id}/archives/${id}`,
  }) satisfies ZipTask

/** Nothing when one of the files can't be had. Only this instance's own are fetched. */
async function pack(
  listing: FileListingEntry[],
  { origin, customDomainUrl }: OpenCall,
): Promise<Uint8Array<ArrayBuffer> | undefined> {
  const entries = []
  for (const { sourcePath, destinationPath } of listing) {
    const source = new URL(sourcePath)
    const isOwn = [origin, customDomainUrl].includes(source.origin)
    // Only path and query are kept and put on `origin`, so a file named by the custom domain is
    // fetched from the instance itself.
    const answer = isOwn ? await fetch(new URL(source.pathname + source.search, origin)) : undefined
    // A foreign address leaves `answer` undefined, which fails this test as a bad status does. One
    // such file gives up the whole archive.
    if (answer?.status !== 200) return undefined
    entries.push({ path: destinationPath, content: Buffer.from(await answer.arrayBuffer()) })
  }
  return new Uint8Array(zip(entries))
}

const operations: Operations = {
  'POST /': (call) => {
    const workspace = { ...newRecord(), personId: call.me.id, files: [], listing: [], archives: [] }
    return show(call.data.workspaces.add(workspace), call)
  },
  'GET /:id': (call) => show(find(call), call),
  'DELETE /:id': (call) => call.data.workspaces.remove(find(call).id),

  'POST /:id/files': (call) => {
    // Asked before the chunk is received, so strangers are refused first. The callback looks the
    // workspace up again because keepFile adds to the file list it is given, which has to be the
    // current one.
    find(call)
    return receiveChunk(call, (file) => keepFile(file, find(call), call))
  },

  'GET /:id/filelisting': (call) => {
    const workspace = find(call)
    const items = workspace.files.map((file) => itemOf(file, workspace, call))
    // `size` is the number of items, not bytes.
    return { items, size: items.length }
  },
  'POST /:id/filelisting': (call) => {
    const { id, listing } = find(call)
    // Entries are added at the end without comparing, so sending one twice lists it twice.
    call.data.workspaces.change(id, { listing: [...listing, ...call.body<FileListingEntry[]>()] })
  },
  'DELETE /:id/filelisting': (call) => {
    const { id, listing } = find(call)
    // Only the destination path decides: every listed entry with that path goes, whatever its
    // source.
    const removed = call.body<FileListingEntry[]>().map(({ destinationPath }) => destinationPath)
    const kept = listing.filter(({ destinationPath }) => !removed.includes(destinationPath))
    call.data.workspaces.change(id, { listing: kept })
  },

  'POST /:id/ziptasks': async (call) => {
    const workspace = find(call)
    const content = await pack(workspace.listing, call)
    // A failed pack is kept as well, with no content and 0 bytes, so that later polls find the
    // task and read Failed. A good one starts at 0 polls and is first shown as InProgress.
    const archive: Archive = { id: randomUUID(), polls: 0, totalBytes: content?.length ?? 0, content }
    call.data.workspaces.change(workspace.id, { archives: [...workspace.archives, archive] })
    return showArchive(workspace, archive, call)
  },
  'GET /:id/ziptasks/:taskId': (call) => {
    const workspace = find(call)
    const archive = workspace.archives.find(({ id }) => id === call.params.taskId)
    if (!archive) throw new Refusal(404)
    // Counted before showing, so the first poll already reports a third. The archive is changed in
    // place, not through change().
    archive.polls++
    return showArchive(workspace, archive, call)
  },
}

/**
 * Guests get the four operations named here, by the same keys as above; changing the listing,
 * zipping and deleting are not among them.
 */
export const service = defineService({
  operations,
  guestOperations: forGuests(operations, ['POST /', 'GET /:id', 'POST /:id/files', 'GET /:id/filelisting']),
  // Browsers load files without a header. Nobody can guess these addresses.
  openOperations: {
    'GET /:id/files/:fileId/:name': ({ data, request }) => {
      // The workspace and file ids are read from the address itself; the name at its end plays no
      // part in the search.
      const file = findSentFile(request.url, data)
      if (!file) throw new Refusal(404)
      return answerFile(file)
    },
    'GET /:id/archives/:taskId': ({ data, params }) => {
      const archive = data.workspaces.get(params.id).archives.find(({ id }) => id === params.taskId)
      // An archive that failed has no content and is answered like an unknown one.
      if (!archive?.content) throw new Refusal(404)
      return new Response(archive.content, { headers: { 'Content-Type': 'application/zip' } })
    },
  },
})
