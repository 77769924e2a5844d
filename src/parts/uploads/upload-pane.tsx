import { observer } from 'mobx-react-lite'
import { isActive, type UploadedFile } from '~/data/uploads/uploaded-file'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ConsoleNotificationPane } from '~/kit/overlays/notification-pane'
import { mediaQueries } from '~/kit/styles/tokens'
import type { PaneProps } from '~/platform/panes'
import { t } from '~/platform/texts/texts'
import { UploadedFileRow } from './file-row'
import * as styles from './upload-pane.css'

/** Files on their way to the server, while people go on with something else. On a phone it begins folded up. */
export default observer(function UploadPane({ model }: PaneProps<'uploadPane'>) {
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const { files } = model
  const headline = describe(files)
  const wanted = files.filter(isWanted)
  const isUploading = wanted.some(isActive)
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
      // Each file can be stopped by itself. Closing the pane would end them all.
      onClose={isUploading ? undefined : () => model.onPaneEvent({ type: 'close' })}
    >
      <ul className={styles.files}>
        {files.map((file) => (
          <UploadedFileRow key={file.id} file={file} />
        ))}
      </ul>
    </ConsoleNotificationPane>
  )
})

const isWanted = ({ status }: UploadedFile) => status === 'uploading' || status === 'success'

function describe(files: readonly UploadedFile[]): string {
  const total = files.filter(isWanted).length
  const done = files.filter((file) => file.status === 'success' && !isActive(file)).length
  const failed = files.filter(({ status }) => status === 'error').length
  if (done < total) {
    return t('UPLOADS.LABELS.ADDING', 'Adding file {{number}} of {{total}}', { number: done + 1, total })
  }
  if (failed > 0) return t('UPLOADS.LABELS.NOT_ADDED', 'Files not added: {{failed}}', { failed })
  return t('UPLOADS.LABELS.ADDED', 'All files are there')
}
