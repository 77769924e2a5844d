import { RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { ConsoleNotificationPane } from '~/kit/overlays/notification-pane'
import type { PaneProps } from '~/platform/panes'
import { t } from '~/platform/texts/texts'
import { createPacking } from './packing'
import * as styles from './progress-pane.css'

/** Contents and folders on their way to the device, as one file. */
export default observer(function ClmDownloadNotificationPane({
  model,
  close,
}: PaneProps<'clmDownloadNotificationPane'>) {
  const [packing] = useState(() => createPacking(model, close))
  useEffect(() => packing.startOnce(), [packing])
  const { step, fileCount, progress, error } = packing.state
  const title = titles()[step]

  return (
    <ConsoleNotificationPane header={<span role="status">{title}</span>} onClose={packing.cancel}>
      {step === 'failed' ? (
        <div className={styles.failure}>
          <p>{error ?? t('DOWNLOADS.ERRORS.PACKING', 'Nothing in the library has changed.')}</p>
          <Button category="blind" size="small" icon={RotateCw} onClick={packing.tryAgain}>
            {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
          </Button>
        </div>
      ) : (
        <div className={styles.progress}>
          <ProgressBar value={progress / 100} label={title} />
          <p>{t('DOWNLOADS.LABELS.FILES', 'Files: {{number}}', { number: fileCount })}</p>
        </div>
      )}
    </ConsoleNotificationPane>
  )
})

const titles = () => ({
  preparing: t('DOWNLOADS.LABELS.PREPARING', 'Preparing the download'),
  packing: t('DOWNLOADS.LABELS.PACKING', 'Packing the files'),
  ready: t('DOWNLOADS.LABELS.STARTING', 'Download starting...'),
  failed: t('DOWNLOADS.LABELS.FAILED', 'The download didn’t work'),
})
