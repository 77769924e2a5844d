import { randomUUID } from 'node:crypto'
import type { FileListingEntry, WorkspaceItem, ZipTask } from '~/data/uploads/workspace'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import type { OpenCall } from '../core/service'
import type { Stored } from '../core/table'
import type { SentFile } from '../core/uploads'

declare module '../core/data' {
  interface Records {
    workspaces: Workspace
  }
}

/** A place for files on their way. */
export interface Workspace extends Stored {
  personId: string
  files: (SentFile & { id: string })[]
  /** To be fetched when somebody wants an archive. */
  listing: FileListingEntry[]
  archives: (Pick<ZipTask, 'id' | 'totalBytes'> & { polls: number; content?: Uint8Array<ArrayBuffer> })[]
}

export const workspaceIdIn = (address: string): string | undefined => /\/workspace\/([^/]+)\/files\//.exec(address)?.[1]

/** The file in somebody's workspace that an address names, for services that are handed one. */
export function findSentFile(address: string, data: Data): SentFile | undefined {
  const [, workspaceId, fileId] = /\/workspace\/([^/]+)\/files\/([^/]+)/.exec(address) ?? []
  return data.workspaces.find(workspaceId)?.files.find(({ id }) => id === fileId)
}

/** How many bytes a workspace holds in all. */
export const maxSize = 1024 ** 3

type KeptFile = Workspace['files'][number]

/** Puts a file into a workspace, and answers where other services can take it from. */
export function keepFile(file: SentFile, { id, files }: Workspace, call: OpenCall): WorkspaceItem {
  const size = [...files, file].reduce((sum, { content }) => sum + content.length, 0)
  if (size > maxSize) throw new Refusal(400, { ExceptionMessage: 'This workspace is full.' })
  const kept = { ...file, id: randomUUID() }
  return itemOf(kept, call.data.workspaces.change(id, { files: [...files, kept] }), call)
}

export const itemOf = ({ id, name }: KeptFile, workspace: Workspace, { uploadsUrl }: OpenCall): WorkspaceItem => ({
  remoteUrl: `${uploadsUrl}workspace/${workspace.id}/files/${id}/${encodeURIComponent(name)}`,
})
