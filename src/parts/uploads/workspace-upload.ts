import { observable, runInAction } from 'mobx'
import { useEffect, useState } from 'react'
import { readWorkspaceItem, type UploadedFile, type UploadOptions } from '~/data/uploads/uploaded-file'
import { createUploader } from '~/data/uploads/uploader'
import { workspaceService } from '~/data/uploads/workspace-service'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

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
  let timesStopped = 0
  const isUnderWay = ({ status }: UploadedFile) => status === 'uploading'
  const tell = (arrived?: SentFile) => hear({ isUploading: upload.files.some(isUnderWay), arrived })
  const add = (file: UploadedFile) => runInAction(() => upload.files.includes(file) || upload.files.push(file))

  const upload = observable(
    {
      /** Those under way, and those that were refused. */
      files: observable.array<UploadedFile>([], { deep: false }),
      isStarting: false,

      listen(listener: typeof hear): void {
        hear = listener
      },

      async send(chosen: readonly File[], options: UploadOptions): Promise<void> {
        const uploader = createUploader({
          ...options,
          onFilesAdded({ files }) {
            files.forEach(add)
            tell()
          },
          onFileAdded: ({ file }) => file.error && add(file),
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
        change(upload, { isStarting: true })
        const before = timesStopped
        try {
          const workspace = await workspaceService.createWorkspace()
          if (before !== timesStopped) return
          if (!workspace) throw new Error('The server made no workspace.')
          uploader.setTarget(workspace.uploadUrl)
          await uploader.addFiles(chosen)
        } catch {
          notificationHelper.showError(t('UPLOADS.ERRORS.FAILED', 'Failed to upload the file.'))
        } finally {
          change(upload, { isStarting: false })
        }
      },

      remove(file: UploadedFile): void {
        file.cancel()
        runInAction(() => upload.files.remove(file))
      },
      stop(): void {
        timesStopped++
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
