import { Upload } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { readWorkspaceItem, type UploadedFile, type UploadOptions } from '~/data/uploads/uploaded-file'
import { uploadService } from '~/data/uploads/upload-service'
import type { Workspace } from '~/data/uploads/workspace'
import { workspaceService } from '~/data/uploads/workspace-service'
import { Button } from '~/kit/buttons/button'
import { Thumbnail } from '~/kit/media/thumbnail'
import { wrappingRow } from '~/kit/styles/arranging.css'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'
import * as styles from './uploads.css'

export const example: KitExample = { group: 'Feedback', title: 'Uploads', Example: Uploads }

function Uploads() {
  const [workspace, setWorkspace] = useState<Workspace>()
  const [arrived, setArrived] = useState<UploadedFile[]>([])
  const button = useRef<HTMLSpanElement>(null)
  const dropArea = useRef<HTMLDivElement>(null)

  useEffect(() => {
    const creation = workspaceService.createWorkspace()
    void creation.then(setWorkspace)
    return creation.cancel
  }, [])

  useEffect(() => {
    if (!workspace || !button.current || !dropArea.current) return
    const options: UploadOptions = {
      showUploadPanel: true,
      onFileUpload: (file) => setArrived((others) => [...others, file]),
      onFilesUploadComplete: (_, failed) => failed.length === 0 && uploadService.closeUploadNotificationPane(),
    }
    uploadService.registerBrowseButton(button.current, { ...options, acceptedFileTypes: ['image', 'video', 'pdf'] })
    uploadService.registerDropElement(dropArea.current, options)
    for (const element of [button.current, dropArea.current]) {
      uploadService.updateUploadTargetByUrl(element, workspace.uploadUrl)
    }
  }, [workspace])

  return (
    <StateGrid>
      <State name="Pictures, films and PDFs; any file when you drop it" wide>
        <div ref={dropArea} className={styles.dropArea}>
          <span ref={button}>
            <Button icon={Upload} disabled={!workspace}>
              Add files
            </Button>
          </span>
          <span>or drop them here</span>
        </div>
      </State>
      {arrived.length > 0 && (
        <State name="Arrived" wide>
          <div className={wrappingRow}>
            {arrived.map((file) => (
              <a key={file.id} href={readWorkspaceItem(file).remoteUrl} target="_blank" rel="noreferrer">
                <Thumbnail imageSrc={file.thumbnailUrl} kind="document" alt={file.name} />
              </a>
            ))}
          </div>
        </State>
      )}
    </StateGrid>
  )
}
