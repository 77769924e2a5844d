import { Check, RotateCw, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { HTMLAttributes, ReactNode } from 'react'
import type { UploadedFile } from '~/data/uploads/uploaded-file'
import { IconButton } from '~/kit/buttons/icon-button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { Spinner } from '~/kit/feedback/spinner'
import { Icon } from '~/kit/icons/icon'
import { Thumbnail } from '~/kit/media/thumbnail'
import { filesize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './file-row.css'

interface FileRowProps extends Omit<HTMLAttributes<HTMLLIElement>, 'children'> {
  name: string
  picture?: string
  /** Below the name. */
  state?: ReactNode
  /** Before the picture: a handle that moves the row. */
  start?: ReactNode
  hasPicture?: boolean
  /** Otherwise it fills its square. */
  isPictureWhole?: boolean
  /** At the end: a button or a sign. */
  children?: ReactNode
}

/** A file in a list. */
export const FileRow = ({
  name,
  picture,
  state,
  start,
  hasPicture = true,
  isPictureWhole = false,
  children,
  className = '',
  ...row
}: FileRowProps) => (
  <li {...row} className={`${styles.file} ${className}`}>
    {start}
    {hasPicture && (
      <Thumbnail size={44} imageSrc={picture} kind="document" className={isPictureWhole ? styles.wholePicture : ''} />
    )}
    <span className={styles.words}>
      <span className={styles.name}>{name}</span>
      {state}
    </span>
    {children}
  </li>
)

interface UploadedFileRowProps {
  file: UploadedFile
  /** For lists that keep their files themselves. */
  onRemove?: () => void
}

/** A file on its way to the server, and what became of it. */
export const UploadedFileRow = observer(function UploadedFileRow({
  file,
  onRemove = file.cancel,
}: UploadedFileRowProps) {
  const { name, status, tryAgain, isProcessing = false, isWaiting = false } = file
  const state =
    status === 'uploading' && !isWaiting ? (
      <ProgressBar value={file.progress()} label={name} />
    ) : (
      <span className={styles.state[status]} role={isWaiting ? 'status' : undefined}>
        {describeState(file)}
      </span>
    )
  return (
    <FileRow name={name} picture={file.thumbnailUrl} state={state}>
      {tryAgain && (
        <IconButton
          category="iconNeutral"
          size="small"
          icon={RotateCw}
          iconA11yMessage={t('UPLOADS.ACTIONS.TRY_AGAIN', 'Try {{name}} again', { name })}
          onClick={tryAgain}
        />
      )}
      {status === 'success' ? (
        <span className={styles.done}>{isProcessing ? <Spinner size="small" /> : <Icon path={Check} />}</span>
      ) : (
        <IconButton
          category="iconNeutral"
          size="small"
          icon={X}
          iconA11yMessage={
            status === 'uploading'
              ? t('UPLOADS.ACTIONS.STOP', 'Stop {{name}}', { name })
              : t('UPLOADS.ACTIONS.DISMISS', 'Take {{name}} off the list', { name })
          }
          onClick={onRemove}
        />
      )}
    </FileRow>
  )
})

function describeState({ status, error, statusMessage, isProcessing, size }: UploadedFile): string {
  if (status === 'uploading') return t('UPLOADS.LABELS.WAITING', 'Waiting for a better connection')
  if (status === 'cancelled') return t('UPLOADS.LABELS.CANCELLED', 'Canceled')
  if (status === 'error') return error || statusMessage || t('UPLOADS.ERRORS.FAILED', 'Failed to upload the file.')
  if (isProcessing) return statusMessage || t('UPLOADS.LABELS.PROCESSING', 'Nearly there')
  return filesize(size)
}
