import type { DeviceDiagnostics } from '~/data/devices/ce-broker-service'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { Pressable } from '~/kit/buttons/pressable'
import { TextButton } from '~/kit/buttons/text-button'
import { TextLink } from '~/kit/buttons/text-link'
import { Badge } from '~/kit/feedback/badge'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { Thumbnail } from '~/kit/media/thumbnail'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isEmpty } from '~/platform/guids'
import { imagePreview } from '~/platform/requests/media-addresses'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'

/** One time that a display fetched contents. */
export interface LogRow extends TableRecord {
  id: number
  syncTime: string
  /** The display that handed the contents on, or how else they came. */
  syncBy: string
  syncById?: string
  status: 'Success' | 'Error'
  error: string
  contentId?: string | null
}

export const onContentClick = (id: string): void => void clmLibraryService.openContentEditor({ content: { id } })

/** The latest first, whatever order they came in. */
export const toLogRows = ({ lastStatusUpdateEntries, updateMethod = '' }: DeviceDiagnostics): LogRow[] =>
  (lastStatusUpdateEntries ?? [])
    .toSorted((one, other) => Date.parse(other.timestamp) - Date.parse(one.timestamp))
    .map((entry, id) => ({
      id,
      name: datetime(entry.timestamp),
      syncTime: entry.timestamp,
      syncBy: updateMethod === 'ADM' ? (entry.updateByDeviceName ?? '') : updateMethod,
      syncById: entry.updateByDeviceId,
      status: entry.isSuccess ? 'Success' : 'Error',
      error: entry.errorMessage || t('DEVICES.LOG.NO_DETAILS', 'Detailed error is not available.'),
      contentId: entry.contentId,
    }))

export const getLogColumns = (): TableColumn<LogRow>[] => [
  {
    name: 'thumbnail',
    cellClass: 'hide-column-xs',
    template: ({ item: { contentId, syncTime } }) =>
      !isEmpty(contentId) && (
        <Pressable
          aria-label={t('DEVICES.LOG.OPEN_CONTENT', 'Open the content')}
          onClick={() => onContentClick(contentId ?? '')}
        >
          <Thumbnail size={44} imageSrc={imagePreview(contentId, RAZEnums.ImageProfile.Low, syncTime)} />
        </Pressable>
      ),
  },
  {
    name: 'syncTime',
    label: t('DEVICES.LOG.SYNC_TIME', 'Sync Time'),
    width: '5fr',
    template: ({ item }) => datetime(item.syncTime),
  },
  {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    width: 116,
    template: ({ item: { status } }) =>
      status === 'Error' ? (
        <Badge tone="bad">{t('COMMON.LABELS.ERROR', 'Error')}</Badge>
      ) : (
        <Badge tone="good">{t('COMMON.LABELS.SUCCESS', 'Success')}</Badge>
      ),
  },
  {
    name: 'syncBy',
    label: t('DEVICES.LOG.SYNC_BY', 'Sync By'),
    width: '6fr',
    template: ({ item: { syncBy, syncById: id } }) =>
      id && syncBy ? (
        <TextLink
          text={syncBy}
          onClick={() => void modalHelper.openProfileModal({ id, name: syncBy, type: 'device' })}
        />
      ) : (
        syncBy
      ),
  },
  {
    name: 'error',
    label: t('DEVICES.EDITOR.LOG', 'Log'),
    width: 92,
    template: ({ item: { status, error } }) =>
      status === 'Error' && (
        <TextButton onClick={() => void showError(error)}>{t('DEVICES.LOG.VIEW', 'View log')}</TextButton>
      ),
  },
]

/** The display's words may look like markup. */
const showError = (error: string) =>
  modalService.openNotification({ title: t('DEVICES.LOG.DETAILS', 'Detailed Error'), content: escapeHtml(error) })
