import { observable, runInAction } from 'mobx'
import { useEffect, useState } from 'react'
import { libraryUploads } from '~/data/library/library-uploads'
import { readWorkspaceItem, type UploadedFile, type UploadOptions } from '~/data/uploads/uploaded-file'
import { createUploadWorkspaces } from '~/data/uploads/upload-workspaces'
import { createUploader } from '~/data/uploads/uploader'
import { getContentUrl } from '~/platform/requests/media-addresses'

/** A file that lies on the server now. */
export interface SentFile {
  name: string
  size?: number
  /** Where other services take it from. */
  path: string
  /** What it lies in until then, with all that was chosen together with it. */
  workspaceId?: string
}

/** A folder of a library, or its top. */
export interface LibraryPlace {
  libraryId?: string
  folderId?: string
}

interface News {
  isUploading: boolean
  arrived?: SentFile
  /** What is known of the one that has arrived. */
  file?: UploadedFile
}

export type WorkspaceUpload = ReturnType<typeof createWorkspaceUpload>

/** For a field that takes files. `hear` is told whenever an upload begins or ends. Leaving the field ends them all. */
export function useWorkspaceUpload(hear: (news: News) => void): WorkspaceUpload {
  const [upload] = useState(createWorkspaceUpload)
  useEffect(() => upload.listen(hear), [upload, hear])
  useEffect(() => upload.stop, [upload])
  return upload
}

function createWorkspaceUpload() {
  let hear: (news: News) => void = () => {}
  const pictures = new Map<string, UploadedFile>()
  const isUnderWay = ({ status }: UploadedFile) => status === 'uploading'
  const tell = (news: Omit<News, 'isUploading'> = {}) => hear({ isUploading: upload.files.some(isUnderWay), ...news })
  const add = (file: UploadedFile) => runInAction(() => upload.files.includes(file) || upload.files.push(file))

  const upload = observable(
    {
      /** Those under way, and those that were refused. */
      files: observable.array<UploadedFile>([], { deep: false }),

      listen(listener: typeof hear): void {
        hear = listener
      },

      /** Into a workspace unless given a place in the library, where each file becomes a content. */
      send(chosen: readonly File[], options: UploadOptions, place?: LibraryPlace): void {
        const { findTarget, findWorkspaceId } = createUploadWorkspaces()
        const heard: UploadOptions = {
          ...options,
          onFilesAdded: ({ files }) => files.forEach(add),
          onFileAdded: ({ file }) => file.error && add(file),
          onFilesSubmitted: () => tell(),
          onFileUpload(file) {
            const { name, size, contentId } = file
            const path = place && contentId ? getContentUrl(contentId) : readWorkspaceItem(file).remoteUrl
            pictures.set(path, file)
            runInAction(() => upload.files.remove(file))
            tell({ arrived: { name, size, path, workspaceId: findWorkspaceId(file) }, file })
          },
          onFilesUploadComplete() {
            runInAction(() => upload.files.replace(upload.files.filter(({ status }) => status !== 'cancelled')))
            tell()
          },
        }
        if (place) {
          const { folderId, libraryId } = place
          // What failed says so in its row.
          libraryUploads.uploadFile(folderId, libraryId, { ...heard, files: chosen }).catch(() => {})
          return
        }
        const uploader = createUploader(heard)
        uploader.setTarget(findTarget)
        uploader.addFiles(chosen)
      },

      remove(file: UploadedFile): void {
        file.cancel()
        runInAction(() => upload.files.remove(file))
      },
      stop(): void {
        ;[...upload.files].forEach(upload.remove)
      },

      /** The picture that was made here of a file that has arrived. */
      findPicture: (path: string): string | undefined => pictures.get(path)?.thumbnailUrl,
    },
    {},
    { deep: false },
  )
  return upload
}
