import { observable } from 'mobx'
import type { WorkspaceItem } from './workspace'

/** A file on its way to the server. It changes in place, so components that read it are observers. */
export interface UploadedFile {
  readonly id: string
  /** The same as `id`. */
  readonly uniqueIdentifier: string
  readonly file: File
  readonly name: string
  readonly size: number
  /** Whether the upload pane shows it. */
  readonly showUploadPanel: boolean
  readonly folderId: null
  status: 'uploading' | 'success' | 'error' | 'cancelled'
  /** Why it was refused or failed. */
  error?: string
  /** Sends it again, or goes on with it where it failed. Missing when that makes no sense. */
  tryAgain?: () => void
  /** The line is bad. It goes on by itself. */
  isWaiting?: boolean
  /** It has gone up, and somebody is making a content of it. */
  isProcessing?: boolean
  /** It has gone up, but nothing could be made of it. */
  errorProcess?: boolean
  /** What callers tell people meanwhile. */
  statusMessage?: string
  /** A picture of it, which comes a little later. */
  thumbnailUrl?: string
  /** What the server answered: of a workspace, its item as JSON. */
  serverResponse?: string
  /** Of a file that went into a library folder. */
  contentId?: string
  /** How much has gone up, from 0 to 1. */
  fractionDone: number
  progress(): number
  /** Stops the upload. */
  cancel(): void
}

export interface UploadOptions {
  /** Words such as "image", "video" or "pdf". Not asked where there are extensions. */
  acceptedFileTypes?: readonly string[]
  /** With their dot. */
  acceptedExt?: readonly string[]
  /** One file at a time: a new one takes the place of the one before. */
  singleFile?: boolean
  /** How many more files there may be; 0 takes none. */
  maxFiles?: number
  /** In bytes, for each file. */
  maxFileSize?: number
  /** Shows the files in the pane that stays while people go on. */
  showUploadPanel?: boolean
  /** Makes something of each file that has gone up. Until then it isn't done, and when this rejects, it has failed. */
  processFileCallback?(file: UploadedFile): Promise<unknown>
  /** Asked before `processFileCallback` gets another try. What the server has dropped meanwhile goes up again. */
  isStillThere?(file: UploadedFile): Promise<boolean>
  onFilesAdded?(added: { files: UploadedFile[] }): void
  /** Hears of each file, also of one that was refused: that one has its `error`. */
  onFileAdded?(added: { file: UploadedFile }): void
  /** Hears of those that begin to go up, also when they are tried again. */
  onFilesSubmitted?(submitted: { files: UploadedFile[] }): void
  /** How much of all files has gone up, from 0 to 1. */
  onFileProgress?(fraction: number): void
  onFileUpload?(file: UploadedFile): void
  onFileError?(file: UploadedFile, message: string): void
  /**
   * Once for all that were chosen together, when none of them is under way any more. Cancelled files are in neither list.
   * A file that is tried again ends by itself.
   */
  onFilesUploadComplete?(filesSuccess: UploadedFile[], filesError: UploadedFile[]): void
}

export function createUploadedFile(
  file: File,
  { id, showUploadPanel, cancel }: Pick<UploadedFile, 'id' | 'showUploadPanel' | 'cancel'>,
): UploadedFile {
  const uploaded: UploadedFile = observable(
    {
      id,
      uniqueIdentifier: id,
      file,
      name: file.name,
      size: file.size,
      showUploadPanel,
      folderId: null,
      status: 'uploading',
      error: undefined,
      tryAgain: undefined,
      isWaiting: undefined,
      isProcessing: undefined,
      errorProcess: undefined,
      statusMessage: undefined,
      thumbnailUrl: undefined,
      serverResponse: undefined,
      contentId: undefined,
      fractionDone: 0,
      progress: () => uploaded.fractionDone,
      cancel,
    },
    {},
    { deep: false },
  )
  return uploaded
}

/** Under way, or in the hands of whoever sent it. */
export const isActive = ({ status, isProcessing }: UploadedFile): boolean =>
  status === 'uploading' || (status === 'success' && isProcessing === true)

/** What a workspace has answered to a file that went there. Throws when the file went elsewhere. */
export function readWorkspaceItem({ serverResponse = '' }: UploadedFile): WorkspaceItem {
  const item: Partial<WorkspaceItem> = JSON.parse(serverResponse)
  if (!item.remoteUrl) throw new Error('This file isn’t in a workspace.')
  return { remoteUrl: item.remoteUrl }
}
