/** A place on the server for files on their way: people's new files going in, or archives coming out. */
export interface Workspace {
  id: string
  name: string
  /** The server drops it then. */
  expiredAt: string
  fileCount: number
  /** In bytes, like `currentSize`. */
  maxSize: number
  currentSize: number
  createdAt: string
  createdBy: string
  updatedAt: string
  updatedBy: string
  /** Whole, ready for an upload in chunks. */
  uploadUrl: string
}

/** A file that lies in a workspace. An upload answers with its own. */
export interface WorkspaceItem {
  /** Where other services can take the file from. */
  remoteUrl: string
}

/** A file that the server is to fetch into a workspace. */
export interface FileListingEntry {
  sourcePath: string
  /** Where it will lie in the archive, with "/" between folders. */
  destinationPath: string
}

export interface ZipTask {
  id: string
  /** Anything else is a failure. */
  status: 'InProgress' | 'Success' | 'Failed'
  /** The archive, once it is ready. */
  fileUrl?: string
  totalBytes: number
  totalReadBytes: number
}
