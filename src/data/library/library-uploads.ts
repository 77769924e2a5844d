import { runInAction } from 'mobx'
import { describeWrongTypes, isFileTypeAccepted, toAcceptFilter } from '~/data/uploads/file-checks'
import { readWorkspaceItem, type UploadedFile, type UploadOptions } from '~/data/uploads/uploaded-file'
import { uploadList } from '~/data/uploads/upload-list'
import { createUploadWorkspaces } from '~/data/uploads/upload-workspaces'
import { createUploader, type UploadAddress } from '~/data/uploads/uploader'
import type { Workspace, WorkspaceItem } from '~/data/uploads/workspace'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { askForFiles } from '~/platform/files/file-chooser'
import { change } from '~/platform/records'
import type { Content } from './content'
import { libraryEvents, type LibraryEvent } from './library-events'
import { libraryService } from './library-service'
import { createContentMaker, type ContentOptions } from './new-contents'

type ChooserOptions = Pick<UploadOptions, 'acceptedExt' | 'acceptedFileTypes' | 'singleFile'> & {
  /** Rejects, with a text for people, when a file of another kind was chosen. Otherwise that file is marked. */
  strictExtCheck?: boolean
}
type ChosenFile = File & { invalidFileType?: true }

type Options = UploadOptions & {
  /** Screens that show uploads don't hear of this one. */
  silent?: boolean
}
type SentFile = UploadedFile & { workspaceItem: WorkspaceItem }
type LibraryOptions = Options & {
  /**
   * May do more with a content. Its file is done when that is, and when it rejects, the file can be tried again: then this
   * is called again, with the same content.
   */
  onContentCreated?(created: { content: Content; file: UploadedFile }): unknown
}
interface Outcome<Sent> {
  filesUploaded: Sent[]
  /** Also those that have gone up, but couldn't be made a content of. */
  filesFailed: UploadedFile[]
}

/** Files on their way from people's devices to the server. */
export const libraryUploads = {
  /** Lets people choose files. Answers none when they change their mind. */
  async openFileBrowser({ strictExtCheck = false, ...options }: ChooserOptions = {}): Promise<ChosenFile[]> {
    const files: ChosenFile[] = await askForFiles({ accept: toAcceptFilter(options), multiple: !options.singleFile })
    // Some choosers let people take any file all the same.
    const refused = files.filter((file) => !isFileTypeAccepted(file, options))
    if (strictExtCheck && refused.length > 0) throw describeWrongTypes(refused, options)
    refused.forEach((file) => (file.invalidFileType = true))
    return files
  },

  /**
   * Makes a content of each file. They appear one after the other, while the rest goes up. Settles when there is nothing
   * left to do; what has failed can then be tried again in the upload pane. Rejects when there is no new content at all.
   */
  async uploadFilesToLibrary(
    files: readonly File[],
    { onContentCreated, ...options }: LibraryOptions = {},
    contentOptions: ContentOptions = {},
  ): Promise<Outcome<UploadedFile>> {
    const workspaces = createUploadWorkspaces()
    const makeContent = createContentMaker(contentOptions, workspaces.findBegin)
    const made = new Map<string, Content>()
    const { filesSuccess, filesError } = await upload(workspaces.findTarget, files, {
      ...options,
      isStillThere: async (file) => made.has(file.id) || workspaces.isStillThere(file),
      async processFileCallback(file) {
        const content = made.get(file.id) ?? (await makeContent(file))
        if (!made.has(file.id)) {
          made.set(file.id, content)
          change(file, { contentId: content.id })
          if (!options.silent)
            libraryEvents.fireEvent({ type: Library.ContentCreate, state: 'success', items: [content] })
        }
        await onContentCreated?.({ content, file })
      },
    })
    return { filesUploaded: filesSuccess, filesFailed: filesError }
  },

  /** Settles when all files have gone up or failed. Rejects when none has arrived. */
  async uploadFileToWorkspace(
    { uploadUrl }: Pick<Workspace, 'uploadUrl'>,
    files: readonly File[],
    options: Options = {},
  ): Promise<Outcome<SentFile>> {
    const { filesSuccess, filesError } = await upload(uploadUrl, files, options)
    const filesUploaded = filesSuccess.map((file) =>
      runInAction(() => Object.assign(file, { workspaceItem: readWorkspaceItem(file) })),
    )
    return { filesUploaded, filesFailed: filesError }
  },

  /** The same for any other address that takes files in chunks. */
  uploadFileToUrl: (url: string, { files, ...options }: Options & { files: readonly File[] }) =>
    upload(url, files, options),

  /** Straight into a folder of a library, or to its top. Each file then has its `contentId`. */
  uploadFile: (
    folderId: string | undefined,
    libraryId: string | undefined,
    { files, ...options }: Options & { files: readonly File[] },
  ) => upload(libraryService.getUploadTarget(folderId, libraryId), files, options),
}

const { Library } = ConsoleEventEnums

function upload(
  target: UploadAddress,
  files: readonly File[],
  { silent = false, processFileCallback, ...options }: Options,
): Promise<{ filesSuccess: UploadedFile[]; filesError: UploadedFile[] }> {
  const tell = (state: string, event: Partial<LibraryEvent>) => {
    if (!silent) libraryEvents.fireEvent({ type: Library.FileUpload, state, ...event })
  }
  return new Promise((resolve, reject) => {
    if (files.length === 0) return reject(new Error('There is no file to send.'))
    const uploader = createUploader({
      ...options,
      ...(processFileCallback && {
        async processFileCallback(file: UploadedFile) {
          await processFileCallback(file)
          tell('success', { item: file })
        },
      }),
      onFilesSubmitted(submitted) {
        tell('submitted', { items: submitted.files })
        options.onFilesSubmitted?.(submitted)
      },
      onFileUpload(file) {
        if (!processFileCallback) tell('success', { item: file })
        options.onFileUpload?.(file)
      },
      onFileError(file, error) {
        tell('error', { item: file, error })
        options.onFileError?.(file, error)
      },
      onFilesUploadComplete(filesSuccess, filesError) {
        options.onFilesUploadComplete?.(filesSuccess, filesError)
        // The pane stays for what has failed.
        if (options.showUploadPanel) uploadList.removeFinished()
        if (filesSuccess.length === 0) return reject(new Error('No file has arrived.'))
        tell('complete', { itemsSuccess: filesSuccess, itemsError: filesError })
        resolve({ filesSuccess, filesError })
      },
    })
    uploader.setTarget(target)
    uploader.addFiles(files)
  })
}
