import type { Data } from '../core/data'
import type { FileListingEntry, ZipTask } from '~/data/uploads/workspace'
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

/** The file in somebody's workspace that an address names, for services that are handed one. */
export function findSentFile(address: string, data: Data): SentFile | undefined {
  const [, workspaceId, fileId] = /\/workspace\/([^/]+)\/files\/([^/]+)/.exec(address) ?? []
  return data.workspaces.find(workspaceId)?.files.find(({ id }) => id === fileId)
}
