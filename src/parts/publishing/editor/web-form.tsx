import { Copy, ExternalLink } from 'lucide-react'
import { useEffect, useEffectEvent, useState } from 'react'
import { channelEvents } from '~/data/channels/channel-events'
import { publishingService } from '~/data/publishing/publishing-service'
import type { WebPublishingStatus } from '~/data/publishing/web-publishing'
import { Button } from '~/kit/buttons/button'
import { Badge } from '~/kit/feedback/badge'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Input } from '~/kit/fields/input'
import { Switch } from '~/kit/fields/switch'
import { TextArea } from '~/kit/fields/text-area'
import { Fact, Facts } from '~/kit/layout/card'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { radii } from '~/kit/styles/tokens'
import { LoadFailure } from '~/parts/screens/load-failure'
import { copyText } from '~/platform/browser/copy-link'
import { modalService } from '~/platform/dialogs'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import { notificationHelper } from '~/platform/toasts'

interface Props {
  channelId: string
  isReadOnly: boolean
}

/** The page on which everybody can see a channel who has the address. */
export function WebForm({ channelId, isReadOnly }: Props) {
  const { result: config, hasFailed, reload } = useLoaded(() => publishingService.getWebPublishingConfig(channelId))
  const hear = useEffectEvent((id: string) => id === channelId && reload())
  useEffect(() => channelEvents.subscribe(({ item }) => void hear(item.id)), [])
  const [isSaving, setIsSaving] = useState(false)

  async function change(isEnabled: boolean) {
    if (isEnabled && !(await askWhetherForAll())) return
    setIsSaving(true)
    try {
      await publishingService.updateWebPublishingConfig(channelId, isEnabled)
    } catch {
      notificationHelper.showError()
    } finally {
      setIsSaving(false)
    }
  }

  if (!config && hasFailed) return <LoadFailure onTryAgain={reload} />
  if (!config) return <Skeleton height={80} borderRadius={radii.lg} />
  return (
    <PageSection>
      <Switch
        label={t('PUBLISHING.WEB.SWITCH', 'Show this channel on a web page')}
        hint={t('PUBLISHING.WEB.HINT', 'Anybody who has the address can look at it, without signing in.')}
        checked={config.enabled}
        disabled={isReadOnly || isSaving}
        onChange={(isEnabled) => void change(isEnabled)}
      />
      {config.enabled && <WebPage channelId={channelId} />}
    </PageSection>
  )
}

const askWhetherForAll = (): Promise<boolean> =>
  modalService.confirm({
    title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
    content: t(
      'PUBLISHING.WEB.QUESTION',
      'Anybody who has the address can then look at this channel, also outside your organization. Do you wish to proceed?',
    ),
    confirmLabel: t('PUBLISHING.ACTIONS.PUBLISH', 'Publish'),
  })

function WebPage({ channelId }: { channelId: string }) {
  const { status, hasFailed, reload } = useStatus(channelId)
  if (!status && hasFailed) return <LoadFailure onTryAgain={reload} />
  if (!status) return <Skeleton height={160} borderRadius={radii.lg} />
  const { publishedUrl, embedUrl } = status
  return (
    <>
      <Facts inColumns>
        <Fact name={t('PUBLISHING.WEB.STATE', 'State')}>
          <State status={status} />
        </Fact>
        <Fact name={t('COMMON.LABELS.LAST_UPDATED', 'Last Updated')}>{timeago(status.lastPublishedAt) || '–'}</Fact>
      </Facts>
      {publishedUrl && isAllowedAddress(publishedUrl, 'frame') && (
        <>
          <Input label={t('PUBLISHING.WEB.ADDRESS', 'Address')} value={publishedUrl} dir="ltr" readOnly />
          <div className={wrappingRow}>
            <Button category="blind" icon={ExternalLink} href={publishedUrl} target="_blank" rel="noopener">
              {t('PUBLISHING.WEB.OPEN', 'Open the page')}
            </Button>
            <CopyButton text={publishedUrl}>{t('PUBLISHING.WEB.COPY_ADDRESS', 'Copy the address')}</CopyButton>
          </div>
          <TextArea
            label={t('PUBLISHING.WEB.CODE', 'Code to show it inside another page')}
            value={embedUrl}
            rows={4}
            dir="ltr"
            readOnly
          />
          <div className={wrappingRow}>
            <CopyButton text={embedUrl}>{t('PUBLISHING.WEB.COPY_CODE', 'Copy the code')}</CopyButton>
          </div>
        </>
      )}
    </>
  )
}

/** Asks again every three seconds for as long as the page is being made. */
function useStatus(channelId: string) {
  const [answers, setAnswers] = useState(0)
  const {
    result: status,
    hasFailed,
    reload,
  } = useLoaded(
    () => publishingService.getWebPublishingStatus(channelId),
    () => setAnswers((count) => count + 1),
  )
  const isPending = status?.status === 'Pending'
  const askAgain = useEffectEvent(reload)
  useEffect(() => {
    if (!isPending || answers === 0) return undefined
    const timer = setTimeout(() => askAgain(), 3000)
    return () => clearTimeout(timer)
  }, [isPending, answers])
  return { status, hasFailed, reload }
}

const State = ({ status: { status } }: { status: WebPublishingStatus }) => {
  if (status === 'Ready') return <Badge tone="good">{t('PUBLISHING.WEB.READY', 'Online')}</Badge>
  if (status === 'Pending') return <Badge tone="warn">{t('PUBLISHING.WEB.PENDING', 'Being made')}</Badge>
  return <Badge>{t('PUBLISHING.WEB.UNDEFINED', 'Not there yet')}</Badge>
}

const CopyButton = ({ text, children }: { text: string; children: string }) => (
  <Button category="blind" icon={Copy} onClick={() => void copyText(text)}>
    {children}
  </Button>
)
