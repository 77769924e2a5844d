/*
 * Shows a drop area with a browse button inside it, and below them a thumbnail link for each file
 * that has arrived. Both controls get the same upload object, so files end up in one list
 * whichever way they came in. The workspace has to load first: its upload URL goes into the shared
 * options, and the button stays disabled until it is there.
 */
import { Upload } from 'lucide-react'
import { useState } from 'react'
import { readWorkspaceItem, type UploadedFile } from '~/data/uploads/uploaded-file'
import { uploadService } from '~/data/uploads/upload-service'
import { workspaceService } from '~/data/uploads/workspace-service'
import { Button } from '~/kit/buttons/button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Thumbnail } from '~/kit/media/thumbnail'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { ClmUploadBrowse, ClmUploadDrop } from '~/parts/uploads/upload-elements'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'
import * as styles from './uploads.css'

export const example: KitExample = { group: 'Feedback', title: 'Uploads', Example: Uploads }

function Uploads() {
  const { result: workspace } = useLoaded(() => workspaceService.createWorkspace())
  const [arrived, setArrived] = useState<UploadedFile[]>([])
  const upload = {
    options: { url: workspace?.uploadUrl, showUploadPanel: true },
    // The updater form appends to the newest list, so two files that finish before the next render
    // are both kept.
    onUpload: (file: UploadedFile) => setArrived((others) => [...others, file]),
    // Closes the pane if nothing failed; with one failed file out of three, failed.length is 1 and
    // closing is skipped.
    onFilesUploadComplete: (_: UploadedFile[], failed: UploadedFile[]) =>
      failed.length === 0 && uploadService.closeUploadNotificationPane(),
  }
  // The options given to the browse button replace the shared ones as a whole, so they spread
  // upload.options again to keep the URL and the panel setting.
  return (
    <StateGrid>
      <State name="Pictures, films and PDFs; any file when you drop it" wide>
        <ClmUploadDrop {...upload} className={styles.dropArea}>
          <ClmUploadBrowse {...upload} options={{ ...upload.options, acceptedFileTypes: ['image', 'video', 'pdf'] }}>
            <Button icon={Upload} disabled={!workspace}>
              Add files
            </Button>
          </ClmUploadBrowse>
          <span>or drop them here</span>
        </ClmUploadDrop>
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
