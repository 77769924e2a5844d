import type { FileListingEntry, ZipTask } from '~/data/uploads/workspace'
import type { Stored } from '../core/table'
import type { SentFile } from '../core/uploads'

/** A place for files on their way. */
export interface Workspace extends Stored {
  personId: string
  files: (SentFile & { id: string })[]
  /** To be fetched when somebody wants an archive. */
  listing: FileListingEntry[]
  archives: (Pick<ZipTask, 'id' | 'totalBytes'> & { polls: number; content?: Uint8Array<ArrayBuffer> })[]
}

/** People make them as they need them. */
export const workspaces: Workspace[] = []
