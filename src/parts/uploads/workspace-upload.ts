import { observable, runInAction } from 'mobx'
import { useEffect, useState } from 'react'
import { readWorkspaceItem, type UploadedFile, type UploadOptions } from '~/data/uploads/uploaded-file'
import { createUploadWorkspaces } from '~/data/uploads/upload-workspaces'
import { createUploader } from '~/data/uploads/uploader'

/** A file that lies in a workspace now. */
export interface SentFile {
  name: string
  size?: number
  /** Where other services take it from. */
  path: string
}

interface News {
  isUploading: boolean
  arrived?: SentFile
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
  const { findTarget } = createUploadWorkspaces()
  const isUnderWay = ({ status }: UploadedFile) => status === 'uploading'
  const tell = (arrived?: SentFile) => hear({ isUploading: upload.files.some(isUnderWay), arrived })
  const add = (file: UploadedFile) => runInAction(() => upload.files.includes(file) || upload.files.push(file))

  const upload = observable(
    {
      /** Those under way, and those that were refused. */
      files: observable.array<UploadedFile>([], { deep: false }),

      listen(listener: typeof hear): void {
        hear = listener
      },

      send(chosen: readonly File[], options: UploadOptions): void {
        const uploader = createUploader({
          ...options,
          onFilesAdded: ({ files }) => files.forEach(add),
          onFileAdded: ({ file }) => file.error && add(file),
          onFilesSubmitted: () => tell(),
          onFileUpload(file) {
            const { remoteUrl: path } = readWorkspaceItem(file)
            pictures.set(path, file)
            runInAction(() => upload.files.remove(file))
            tell({ name: file.name, size: file.size, path })
          },
          onFilesUploadComplete() {
            runInAction(() => upload.files.replace(upload.files.filter(({ status }) => status !== 'cancelled')))
            tell()
          },
        })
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
