import { ImageUp, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { FileTrigger } from 'react-aria-components/FileTrigger'
import { toAcceptFilter } from '~/data/uploads/file-checks'
import type { UploadedFile } from '~/data/uploads/uploaded-file'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { type StandIn, Thumbnail } from '~/kit/media/thumbnail'
import { t } from '~/platform/texts/texts'
import { DropArea } from './drop-area'
import * as styles from './picture-box.css'

interface Props {
  /** What the picture is, for screen readers. */
  name: string
  picture?: string | null
  /** Whose sign stands there without a picture. */
  kind?: StandIn
  /** The next picture, on its way. */
  file?: UploadedFile
  acceptedFileTypes?: readonly string[]
  chooseLabel: string
  /** false: only the other ways lead to a picture. */
  canChooseFile?: boolean
  disabled?: boolean
  isInvalid?: boolean
  onFiles(files: File[]): void
  onRemove(): void
  /** Ends the upload. */
  onStop(): void
  /** Other ways to a picture. */
  children?: ReactNode
}

/** One picture of a form: it shows it, takes another one in its place, and takes it away. */
export const PictureBox = observer(function PictureBox({
  name,
  picture,
  kind = 'image',
  file,
  acceptedFileTypes = ['image'],
  chooseLabel,
  canChooseFile = true,
  disabled = false,
  isInvalid,
  onFiles,
  onRemove,
  onStop,
  children,
}: Props) {
  const isUploading = file?.status === 'uploading'
  const shown = (isUploading && file.thumbnailUrl) || picture
  const thumbnail = <Thumbnail size={72} imageSrc={shown} kind={kind} alt={shown ? name : ''} />
  if (disabled) return thumbnail
  return (
    <DropArea onFiles={onFiles} isInvalid={isInvalid}>
      <div className={styles.box}>
        {thumbnail}
        {isUploading ? (
          <ProgressBar value={file.progress()} label={name} className={styles.progress} />
        ) : (
          <div className={styles.ways}>
            {children}
            {canChooseFile && (
              <FileTrigger
                acceptedFileTypes={[toAcceptFilter({ acceptedFileTypes })]}
                onSelect={(chosen) => onFiles([...(chosen ?? [])])}
              >
                <Button category="blind" size="small" icon={ImageUp}>
                  {chooseLabel}
                </Button>
              </FileTrigger>
            )}
          </div>
        )}
        {(isUploading || picture) && (
          <IconButton
            category="iconNeutral"
            size="small"
            icon={X}
            iconA11yMessage={isUploading ? t('UPLOADS.ACTIONS.STOP', 'Stop {{name}}', { name }) : removeLabel(name)}
            onClick={isUploading ? onStop : onRemove}
          />
        )}
      </div>
    </DropArea>
  )
})

export const removeLabel = (name: string) => t('FORMS.UPLOAD.REMOVE', 'Remove {{name}}', { name })
