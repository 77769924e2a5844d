import { useMemo, useState } from 'react'
import { ceBrokerService, type DeviceDiagnostics } from '~/data/devices/ce-broker-service'
import type { Content } from '~/data/library/content'
import { libraryService } from '~/data/library/library-service'
import { Button } from '~/kit/buttons/button'
import { TextLink } from '~/kit/buttons/text-link'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import { Thumbnail } from '~/kit/media/thumbnail'
import { grow, wideRow } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { LoadingForm } from '~/parts/editing/editor-states'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isEmpty } from '~/platform/guids'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { useNewReading, useOpenDevice } from '../open-device'
import { getLogColumns, onContentClick, toLogRows } from './log-rows'

/** How a display has fetched what it plays, and what came last. */
export function DvcEditDeviceDiagnostics() {
  const { shown: device } = useOpenDevice()
  const { result, hasFailed, reload } = useLoaded(() => ceBrokerService.getDeviceDiagnostics(device.id))
  useNewReading(reload)
  if (result) return <Diagnostics diagnostics={result} />
  if (!hasFailed) return <LoadingForm fields={3} />
  return <LoadFailure text={t('DEVICES.LOG.FAILED', 'Error retrieving display diagnostics.')} onTryAgain={reload} />
}

function Diagnostics({ diagnostics }: { diagnostics: DeviceDiagnostics }) {
  const rows = useMemo(() => toLogRows(diagnostics), [diagnostics])
  return (
    <>
      <LastContent key={diagnostics.lastSyncContentId} id={diagnostics.lastSyncContentId} />
      <PageSection title={t('DEVICES.LOG.TITLE', 'Latest updates')}>
        {rows.length > 0 ? (
          <ItemTable
            aria-label={t('DEVICES.LOG.TITLE', 'Latest updates')}
            columns={getLogColumns()}
            items={rows}
            showHeader
            paging={{ type: 'paged', itemsPerPage: 10 }}
          />
        ) : (
          <EmptyState
            imageSrc="images/smcta/no-devices.svg"
            title={t('DEVICES.LOG.EMPTY', 'Nothing has been fetched yet')}
            text={t('DEVICES.LOG.EMPTY_HINT', 'Each time that the display fetches contents will stand here.')}
          />
        )}
      </PageSection>
    </>
  )
}

/** What the display has fetched last, and the way to let it fetch everything anew. */
function LastContent({ id }: { id: string | null | undefined }) {
  const { shown: device } = useOpenDevice()
  const [isResetting, setIsResetting] = useState(false)
  const [isReset, setIsReset] = useState(false)
  // People can do without its name.
  const { result: content } = useLoaded(async () => (isEmpty(id) ? null : libraryService.getContent(id ?? '')))

  const resetContent = async () => {
    setIsResetting(true)
    const isDone = await ceBrokerService.resetContent(device.id).catch(() => false)
    setIsResetting(false)
    if (isDone !== true) {
      notificationHelper.showError(t('DEVICES.LOG.RESET_FAILED', 'Failed to reset content.'))
      return
    }
    setIsReset(true)
    notificationHelper.showSuccess(t('DEVICES.LOG.RESET_DONE', 'Reset content was successful.'))
  }
  return (
    <PageSection
      title={t('DEVICES.LOG.CONTENT', 'Fetched last')}
      action={
        !device.readOnly && (
          <Button category="blind" size="small" loading={isResetting} onClick={() => void resetContent()}>
            {t('DEVICES.LOG.RESET', 'Fetch everything anew')}
          </Button>
        )
      }
    >
      <div className={wideRow}>
        {isReset || isEmpty(id) ? (
          <span className={soft}>{t('DEVICES.LOG.NO_CONTENT', 'Nothing yet')}</span>
        ) : content ? (
          <ContentName content={content} />
        ) : (
          '–'
        )}
      </div>
    </PageSection>
  )
}

const ContentName = ({ content: { id, name, updatedAt } }: { content: Content }) => (
  <>
    <Thumbnail size={56} imageSrc={imagePreview(id, RAZEnums.ImageProfile.Low, updatedAt)} />
    <span className={grow}>
      <TextLink text={name} rows={2} onClick={() => onContentClick(id)} />
    </span>
  </>
)
