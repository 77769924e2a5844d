import { Upload } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { FileTrigger } from 'react-aria-components/FileTrigger'
import type { UploadedFile } from '~/data/uploads/uploaded-file'
import { createUploader } from '~/data/uploads/uploader'
import { workspaceService } from '~/data/uploads/workspace-service'
import { Button } from '~/kit/buttons/button'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { DropArea } from '~/parts/uploads/drop-area'
import { UploadedFileRow } from '~/parts/uploads/file-row'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import * as styles from './transfer.css'

interface Props {
  /** With the address to import from, once the file lies there. */
  onChange(importUrl: string | undefined): void
}

/** Takes the file of an export. */
export function ImportFile({ onChange }: Props) {
  const { result: workspace, hasFailed, reload } = useLoaded(createWorkspace)
  if (workspace) return <FileField uploadUrl={workspace.uploadUrl} onChange={onChange} />
  if (!hasFailed) return <SkeletonText width="60%" />
  return (
    <LoadFailure
      text={t('CHANNELS.ERRORS.WORKSPACE', 'The server has no place for a file right now.')}
      onTryAgain={reload}
    />
  )
}

async function createWorkspace() {
  const workspace = await workspaceService.createWorkspace()
  if (!workspace?.uploadUrl) throw new Error('The server made no workspace.')
  return workspace
}

const FileField = observer(function FileField({ uploadUrl, onChange }: Props & { uploadUrl: string }) {
  const [file, setFile] = useState<UploadedFile>()
  const canDrop = useMediaQuery(mediaQueries.hoverEnabled)
  useEffect(() => {
    return () => {
      if (file?.status === 'uploading') file.cancel()
    }
  }, [file])

  const send = (chosen: File[]) => {
    onChange(undefined)
    const uploader = createUploader({
      acceptedExt,
      singleFile: true,
      onFilesAdded: ({ files }) => setFile(files[0]),
      onFileAdded: (added) => added.file.error && setFile(added.file),
      onFileUpload: () => onChange(uploadUrl),
    })
    uploader.setTarget(uploadUrl)
    uploader.addFiles(chosen.slice(0, 1))
  }
  return (
    <DropArea onFiles={send}>
      {file && (
        <ul className={styles.entries}>
          <UploadedFileRow
            file={file}
            onRemove={() => {
              onChange(undefined)
              setFile(undefined)
            }}
          />
        </ul>
      )}
      {canDrop && !file && <span>{t('UPLOADS.LABELS.DROP_FILE', 'Drop a file here')}</span>}
      <FileTrigger acceptedFileTypes={acceptedExt} onSelect={(chosen) => chosen && send([...chosen])}>
        <Button category="blind" icon={Upload}>
          {file
            ? t('CHANNELS.ACTIONS.OTHER_FILE', 'Choose another file')
            : t('CHANNELS.ACTIONS.CHOOSE_ZIP', 'Choose the ZIP file')}
        </Button>
      </FileTrigger>
    </DropArea>
  )
})

const acceptedExt = ['.zip']
