import { downloadService } from '~/data/downloads/download-service'
import { t } from '~/platform/texts/texts'
import { type PostLogRow, nameLogStatus, writeLogTime } from './log-rows'

/** Saves logs as a file for spreadsheets. */
export function exportLogs(logs: readonly PostLogRow[]): Promise<void> {
  const rows = logs.map((log) => ({
    [t('CONNECTORS.LOGS.POST_ID', 'Post ID')]: log.postId,
    [t('CONNECTORS.LOGS.POST_TITLE', 'Post Title')]: log.postTitle,
    [t('CONNECTORS.LOGS.TRANSACTION_ID', 'Transaction ID')]: log.transactionId,
    [t('CONNECTORS.LOGS.CREATED_ON', 'Created On')]: writeLogTime(log),
    [t('COMMON.LABELS.STATUS', 'Status')]: nameLogStatus(log.status),
    [t('CONNECTORS.LOGS.SCHEDULED', 'Scheduled')]: log.scheduled,
    [t('COMMON.LABELS.DESCRIPTION', 'Description')]: log.description,
  }))
  rows.forEach(downloadService.trimXLSXCellLength)
  return downloadService.downloadXLSX(rows, t('CONNECTORS.LOGS.FILE', 'Connector Logs'), '.csv')
}
