import { RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { ConsoleNotificationPane } from '~/kit/overlays/notification-pane'
import { FileRow } from '~/parts/uploads/file-row'
import type { PaneProps } from '~/platform/panes'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { createCopying } from './copying'
import * as styles from './progress-pane.css'

/** Contents that are being copied, and those that couldn't be. Closing it ends the copying. */
export default observer(function ClmCopyNotificationPane({ model, close }: PaneProps<'clmCopyNotificationPane'>) {
  const [copying] = useState(() => createCopying(model, close))
  useEffect(() => void copying.run(), [copying])
  const { waiting, failed } = copying.state
  const { totalCount } = copying
  const isBusy = waiting.length > 0
  const title = isBusy
    ? t('LIBRARY.LABELS.COPYING', 'Copying {{number}} of {{total}}', {
        number: totalCount - waiting.length + 1,
        total: totalCount,
      })
    : t('LIBRARY.LABELS.NOT_COPIED', 'Not copied: {{failed}} of {{total}}', {
        failed: failed.length,
        total: totalCount,
      })

  return (
    <ConsoleNotificationPane
      header={<span role="status">{title}</span>}
      onClose={copying.cancel}
      buttons={
        !isBusy &&
        failed.length > 0 && (
          <Button category="blind" size="small" icon={RotateCw} onClick={copying.tryAgain}>
            {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
          </Button>
        )
      }
    >
      {isBusy && <ProgressBar value={(totalCount - waiting.length) / totalCount} label={title} />}
      {failed.length > 0 && (
        <ul className={styles.failures}>
          {failed.map(({ content, reason }) => (
            <FileRow
              key={content.id}
              name={content.name}
              picture={imagePreview(content.id, RAZEnums.ImageProfile.Small, content.updatedAt)}
              state={<span>{reason ?? t('LIBRARY.ERRORS.COPY', 'It couldn’t be copied.')}</span>}
            />
          ))}
        </ul>
      )}
    </ConsoleNotificationPane>
  )
})
