import { Suspense, useEffect, useRef } from 'react'
import { isPublishedSource, type PublishedSource, type PublishingEditorSource } from '~/data/publishing/editor-source'
import { Skeleton } from '~/kit/feedback/skeleton'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { radii } from '~/kit/styles/tokens'
import { LoadFailure } from '~/parts/screens/load-failure'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { forms } from '../forms'
import { type ChannelFormOptions, RazPublishingFormChannel } from './channel-form'
import { ContentsForm } from './contents-form'
import { type PublishingTab, isPlaylist } from './editor-tabs'
import { offerRepair } from './offer-repair'
import { WebForm } from './web-form'

interface Props {
  tab: PublishingTab
  source: PublishingEditorSource
  isReadOnly: boolean
  options?: ChannelFormOptions
  /** Whether people have come for the settings for mails. */
  isAtMails: boolean
}

/** What a tab of the editor shows. One that breaks leaves the others alone. */
export const EditorPanel = (properties: Props) => (
  <ErrorBoundary Fallback={LoadFailure}>
    <Suspense fallback={<Skeleton height={240} borderRadius={radii.lg} />}>
      <Panel {...properties} />
    </Suspense>
  </ErrorBoundary>
)

function Panel({ tab, source, isReadOnly, options, isAtMails }: Props) {
  if (!isPublishedSource(source)) {
    if (tab === 'content') return <ContentsForm deviceId={source.id} />
    if (tab === 'singlechannel') return forms.singlechannel && <forms.singlechannel {...{ source, isReadOnly }} />
    return (
      <RazPublishingFormChannel source={source} kind={tab === 'channel' ? tab : 'channelgroup'} options={options} />
    )
  }
  if (tab === 'web') return <WebForm channelId={source.id} isReadOnly={isReadOnly} />
  if (tab === 'user') return <People {...{ source, isReadOnly, isAtMails }} />
  if (tab === 'device') {
    const onFirstPage = () => void (isReadOnly || offerRepair(source))
    return forms.device && <forms.device {...{ source, isReadOnly, onFirstPage }} />
  }
  if (source.type === 'channelgroup') return null
  const Form = tab === 'app' ? forms.app : forms.employeeapp
  return Form && <Form {...{ source, isReadOnly }} />
}

/** Those whom a channel is for also get its mails. */
function People({
  source,
  isReadOnly,
  isAtMails,
}: Pick<Props, 'isReadOnly' | 'isAtMails'> & { source: PublishedSource }) {
  const hasMails = featureService.isFeatureOn(PlatformEnums.Features.ChannelEmailNotification) && isPlaylist(source)
  return (
    <>
      {forms.user && <forms.user {...{ source, isReadOnly }} />}
      {hasMails && forms.email && source.type === 'channel' && (
        <>
          {isAtMails && <ScrolledTo />}
          <forms.email {...{ source, isReadOnly }} />
        </>
      )}
    </>
  )
}

/** Stands before what people have come for, and keeps it in sight while the lists above load, until they do something. */
function ScrolledTo() {
  const place = useRef<HTMLSpanElement>(null)
  useEffect(() => {
    const panel = place.current?.parentElement
    if (!panel) return undefined
    const observer = new ResizeObserver(() => void place.current?.scrollIntoView({ block: 'start' }))
    observer.observe(panel)
    const stop = () => observer.disconnect()
    deeds.forEach((deed) => window.addEventListener(deed, stop, { once: true, passive: true }))
    return () => {
      stop()
      deeds.forEach((deed) => window.removeEventListener(deed, stop))
    }
  }, [])
  return <span ref={place} />
}

const deeds = ['pointerdown', 'wheel', 'keydown'] as const
