import { RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { ConsoleNotificationPane } from '~/kit/overlays/notification-pane'
import type { PaneProps } from '~/platform/panes'
import { t } from '~/platform/texts/texts'
import { countArrived, createImporting } from './importing'
import * as styles from './transfer.css'

/** Channels on their way in. People go on working meanwhile. */
export default observer(function ChannelImportPane({ model, close }: PaneProps<'channelImportPane'>) {
  const [importing] = useState(() => createImporting(model, close))
  useEffect(() => importing.startOnce(), [importing])
  const { step, tasks, reason } = importing.state
  const number = countArrived(tasks)
  const missing = tasks.flatMap(({ status, channelName }) => (status !== 'Success' && channelName ? [channelName] : []))
  const title =
    step === 'failed'
      ? t('CHANNELS.LABELS.NOT_IMPORTED', 'Not everything could be imported')
      : t('CHANNELS.LABELS.IMPORTING', 'Importing channels')

  return (
    <ConsoleNotificationPane
      header={<span role="status">{title}</span>}
      onClose={importing.cancel}
      buttons={
        // A second try brings all of them, so what is there already would be there twice.
        step === 'failed' &&
        number === 0 && (
          <Button category="blind" size="small" icon={RotateCw} onClick={importing.tryAgain}>
            {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
          </Button>
        )
      }
    >
      {step === 'importing' && <ProgressBar value={number / (tasks.length || 1)} label={title} />}
      <p className={styles.facts}>
        {tasks.length > 0 &&
          t('CHANNELS.LABELS.ARRIVED', '{{number}} of {{total}} are there.', { number, total: tasks.length })}{' '}
        {step === 'failed' && (reason ?? (missing.length > 0 && t('CHANNELS.LABELS.MISSING', 'Missing:')))}{' '}
        {step === 'failed' && !reason && <bdi>{missing.join(', ')}</bdi>}
      </p>
    </ConsoleNotificationPane>
  )
})
