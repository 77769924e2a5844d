import { Download } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { Fact, Facts } from '~/kit/layout/card'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { isEmpty } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import { exportLogs } from './export-logs'
import { LogStatus, writeLogTime } from './log-rows'

/** All that a connector says about one try. */
export default function PreviewLogModal({ resolve: { item }, close, dismiss }: DialogProps<'previewLogModal'>) {
  const onExportClick = () => {
    void exportLogs([item])
    void dismiss('cancel')
  }
  return (
    <>
      <ModalHeader>{t('CONNECTORS.LOGS.LOG', 'Log')}</ModalHeader>
      <ModalBody>
        <Facts>
          <Fact name={t('CONNECTORS.LOGS.POST_ID', 'Post ID')}>{item.postId || '-'}</Fact>
          <Fact name={t('CONNECTORS.LOGS.POST_TITLE', 'Post Title')}>
            <bdi>{item.postTitle}</bdi>
          </Fact>
          <Fact name={t('CONNECTORS.LOGS.TRANSACTION_ID', 'Transaction ID')}>{item.transactionId}</Fact>
          <Fact name={t('CONNECTORS.LOGS.CREATED_ON', 'Created On')}>{writeLogTime(item)}</Fact>
          <Fact name={t('COMMON.LABELS.STATUS', 'Status')}>
            <LogStatus status={item.status} />
          </Fact>
          <Fact name={t('CONNECTORS.LOGS.SCHEDULED', 'Scheduled')}>{item.scheduled}</Fact>
          <Fact name={t('COMMON.LABELS.DESCRIPTION', 'Description')}>
            {isEmpty(item.description) ? '-' : <bdi>{item.description}</bdi>}
          </Fact>
        </Facts>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" icon={Download} onClick={onExportClick}>
          {t('COMMON.ACTIONS.EXPORT', 'Export')}
        </Button>
        <Button onClick={() => close(true)}>{t('COMMON.ACTIONS.DONE', 'Done')}</Button>
      </ModalFooter>
    </>
  )
}
