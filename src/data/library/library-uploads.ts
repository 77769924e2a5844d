import { runInAction } from 'mobx'
import { isFileTypeAccepted, toAcceptFilter } from '~/data/uploads/file-checks'
import { createFileChooser } from '~/data/uploads/file-chooser'
import { readWorkspaceItem, type UploadedFile, type UploadOptions } from '~/data/uploads/uploaded-file'
import { createUploader } from '~/data/uploads/uploader'
import type { Workspace, WorkspaceItem } from '~/data/uploads/workspace'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { t } from '~/platform/texts/texts'
import { libraryEvents, type LibraryEvent } from './library-events'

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

/** Files on their way from people's devices to the server. */
export const libraryUploads = {
  /** Lets people choose files. Answers none when they change their mind. */
  async openFileBrowser({ strictExtCheck = false, ...options }: ChooserOptions = {}): Promise<ChosenFile[]> {
    const files = await new Promise<ChosenFile[]>((resolve) => {
      const chooser = createFileChooser(resolve)
      chooser.addEventListener('cancel', () => resolve([]))
      chooser.accept = toAcceptFilter(options)
      chooser.multiple = !options.singleFile
      chooser.click()
    })
    // Some choosers let people take any file all the same.
    const refused = files.filter((file) => !isFileTypeAccepted(file, options))
    if (strictExtCheck && refused.length > 0) throw t('UPLOADS.ERRORS.TYPE', 'Invalid file type.')
    refused.forEach((file) => (file.invalidFileType = true))
    return files
  },

  /** Settles when all files have gone up or failed. Rejects when none has arrived. */
  async uploadFileToWorkspace(
    { uploadUrl }: Pick<Workspace, 'uploadUrl'>,
    files: readonly File[],
    options: Options = {},
  ): Promise<{ filesUploaded: SentFile[]; filesFailed: UploadedFile[] }> {
    const { filesSuccess, filesError } = await libraryUploads.uploadFileToUrl(uploadUrl, { ...options, files })
    const filesUploaded = filesSuccess.map((file) =>
      runInAction(() => Object.assign(file, { workspaceItem: readWorkspaceItem(file) })),
    )
    return { filesUploaded, filesFailed: filesError }
  },

  /** The same for any other address that takes files in chunks. */
  uploadFileToUrl(
    url: string,
    { files, silent = false, ...options }: Options & { files: readonly File[] },
  ): Promise<{ filesSuccess: UploadedFile[]; filesError: UploadedFile[] }> {
    const tell = (state: string, event: Partial<LibraryEvent>) => {
      if (!silent) libraryEvents.fireEvent({ type: ConsoleEventEnums.Library.FileUpload, state, ...event })
    }
    return new Promise((resolve, reject) => {
      if (files.length === 0) return reject(new Error('There is no file to send.'))
      const uploader = createUploader({
        ...options,
        onFilesSubmitted(submitted) {
          tell('submitted', { items: submitted.files })
          options.onFilesSubmitted?.(submitted)
        },
        onFileUpload(file) {
          tell('success', { item: file })
          options.onFileUpload?.(file)
        },
        onFileError(file, error) {
          tell('error', { item: file, error })
          options.onFileError?.(file, error)
        },
        onFilesUploadComplete(filesSuccess, filesError) {
          options.onFilesUploadComplete?.(filesSuccess, filesError)
          if (filesSuccess.length === 0) return reject(new Error('No file has arrived.'))
          tell('complete', { itemsSuccess: filesSuccess, itemsError: filesError })
          resolve({ filesSuccess, filesError })
        },
      })
      uploader.setTarget(url)
      void uploader.addFiles(files)
    })
  },
}
