import { CircleCheck, CircleX, RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReportFile, reportFiles } from '~/data/reports/report-files'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { Icon } from '~/kit/icons/icon'
import { ConsoleNotificationPane } from '~/kit/overlays/notification-pane'
import { grow } from '~/kit/styles/arranging.css'
import { cutOff } from '~/kit/styles/text.css'
import { modalService } from '~/platform/dialogs'
import type { PaneProps } from '~/platform/panes'
import { t } from '~/platform/texts/texts'
import * as styles from './report-files-pane.css'

type Files = typeof reportFiles

/** The workbooks that are being made. People go on working meanwhile. */
export default observer(function ReportFilesPane({ model }: PaneProps<'reportFilesPane'>) {
  const number = countOpen(model)
  const title =
    number > 0
      ? t('REPORTS.FILES.OPEN', '{{number | one: A report is being made | other: # reports are being made}}', {
          number,
        })
      : t('REPORTS.FILES.DONE', 'Reports')
  return (
    <ConsoleNotificationPane header={<span role="status">{title}</span>} onClose={() => void closeIfSure(model)}>
      <ul className={styles.files}>
        {model.files.map((file) => (
          <File key={file.id} file={file} files={model} />
        ))}
      </ul>
    </ConsoleNotificationPane>
  )
})

const File = observer(function File({ file, files }: { file: ReportFile; files: Files }) {
  const { name, status } = file
  return (
    <li className={styles.file}>
      {status === 'Processing' && <Spinner size="small" />}
      {status === 'Saved' && <Icon path={CircleCheck} size={20} className={styles.good} />}
      {status === 'Failed' && <Icon path={CircleX} size={20} className={styles.bad} />}
      <bdi className={`${grow} ${cutOff}`}>{name}</bdi>
      {status === 'Processing' && (
        <Button category="blind" size="small" onClick={() => files.cancel(file)}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
      )}
      {status === 'Failed' && (
        <Button category="blind" size="small" icon={RotateCw} onClick={() => files.tryAgain(file)}>
          {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
        </Button>
      )}
    </li>
  )
})

const countOpen = ({ files }: Files) => files.filter(({ status }) => status === 'Processing').length

async function closeIfSure(files: Files): Promise<void> {
  const isSure =
    countOpen(files) === 0 ||
    (await modalService.confirm({
      title: t('REPORTS.FILES.STOP_TITLE', 'Stop making reports?'),
      content: t('REPORTS.FILES.STOP_TEXT', 'What isn’t here yet won’t arrive.'),
      confirmLabel: t('COMMON.ACTIONS.STOP', 'Stop'),
    }))
  if (isSure) files.close()
}
