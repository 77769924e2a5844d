import { Check, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { UploadedFile } from '~/data/uploads/uploaded-file'
import { IconButton } from '~/kit/buttons/icon-button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { Spinner } from '~/kit/feedback/spinner'
import { Icon } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { Thumbnail } from '~/kit/media/thumbnail'
import { ConsoleNotificationPane } from '~/kit/overlays/notification-pane'
import { mediaQueries } from '~/kit/styles/tokens'
import type { PaneProps } from '~/platform/panes'
import { filesize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './upload-pane.css'

/** Files on their way to the server, while people go on with something else. On a phone it begins folded up. */
export default observer(function UploadPane({ model }: PaneProps<'uploadPane'>) {
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const { files } = model
  const headline = describe(files)
  const wanted = files.filter(isWanted)
  const isUploading = wanted.some(({ status }) => status === 'uploading')
  const fraction = wanted.reduce((sum, file) => sum + file.progress(), 0) / wanted.length

  return (
    <ConsoleNotificationPane
      header={
        <>
          <span role="status">{headline}</span>
          {!isDesk && isUploading && <ProgressBar value={fraction} label={headline} className={styles.bar} />}
        </>
      }
      options={{ startMinimized: !isDesk }}
      onClose={() => model.onPaneEvent({ type: 'close' })}
    >
      <ul className={styles.files}>
        {files.map((file) => (
          <File key={file.id} file={file} />
        ))}
      </ul>
    </ConsoleNotificationPane>
  )
})

const isWanted = ({ status }: UploadedFile) => status === 'uploading' || status === 'success'

function describe(files: readonly UploadedFile[]): string {
  const total = files.filter(isWanted).length
  const done = files.filter(({ status }) => status === 'success').length
  const failed = files.filter(({ status }) => status === 'error').length
  if (done < total) {
    return t('UPLOADS.LABELS.ADDING', 'Adding file {{number}} of {{total}}', { number: done + 1, total })
  }
  if (failed > 0) return t('UPLOADS.LABELS.NOT_ADDED', 'Files not added: {{failed}}', { failed })
  return t('UPLOADS.LABELS.ADDED', 'All files are there')
}

const File = observer(function File({ file }: { file: UploadedFile }) {
  const { name, status, isProcessing = false } = file
  return (
    <li className={styles.file}>
      <Thumbnail size={44} imageSrc={file.thumbnailUrl} kind="document" />
      <span className={styles.words}>
        <span className={styles.name}>{name}</span>
        {status === 'uploading' ? (
          <ProgressBar value={file.progress()} label={name} />
        ) : (
          <span className={styles.state[status]}>{describeState(file)}</span>
        )}
      </span>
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
          onClick={file.cancel}
        />
      )}
    </li>
  )
})

function describeState({ status, error, statusMessage, isProcessing, size }: UploadedFile): string {
  if (status === 'cancelled') return t('UPLOADS.LABELS.CANCELLED', 'Cancelled')
  if (status === 'error') return error || statusMessage || t('UPLOADS.ERRORS.FAILED', 'Failed to upload the file.')
  if (isProcessing) return statusMessage || t('UPLOADS.LABELS.PROCESSING', 'Nearly there')
  return filesize(size)
}
