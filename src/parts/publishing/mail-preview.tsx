import { type SyntheticEvent, useEffect, useRef, useState } from 'react'
import { publishingService } from '~/data/publishing/publishing-service'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import * as styles from './mail-preview.css'

interface Props {
  channelId: string
  /** How many of the newest posts it is about. */
  limit: number
  /** The settings of the channel's mails, for those who may change them. */
  settingsHref?: string
}

/** The mail that readers of a channel would get about what is new in it. */
export const RazEmailPreview = (properties: Props) => (
  <Preview key={`${properties.channelId} ${properties.limit}`} {...properties} />
)

function Preview({ channelId, limit, settingsHref }: Props) {
  const { result, hasFailed, reload } = useLoaded(async () => ({
    body: (await publishingService.getEmailPreview(channelId, null, limit))?.body,
  }))
  if (hasFailed) return <LoadFailure text={t('PUBLISHING.MAIL.FAILED', 'The email didn’t load.')} onTryAgain={reload} />
  if (!result) return <Skeleton height={480} borderRadius={20} />
  if (result.body) return <MailFrame html={result.body} />
  return (
    <EmptyState
      title={t('PUBLISHING.MAIL.NONE', 'There is no email to show')}
      text={t('PUBLISHING.MAIL.NONE_HINT', 'The channel has nothing to write about yet, or its emails aren’t set up.')}
    >
      {settingsHref && (
        <Button category="secondary" href={settingsHref}>
          {t('PUBLISHING.MAIL.SETTINGS', 'Set up emails')}
        </Button>
      )}
    </EmptyState>
  )
}

/** A mail as a mail program shows it: nothing in it runs, and its links open beside the console. */
export function MailFrame({ html }: { html: string }) {
  const [height, setHeight] = useState<number>()
  const observer = useRef<ResizeObserver>(undefined)
  useEffect(() => () => observer.current?.disconnect(), [])

  /** Pictures make it longer when they come. */
  const follow = ({ currentTarget: frame }: SyntheticEvent<HTMLIFrameElement>) => {
    const page = frame.contentDocument?.documentElement
    observer.current?.disconnect()
    if (!page) return
    observer.current = new ResizeObserver(() => setHeight(page.offsetHeight))
    observer.current.observe(page)
  }
  return (
    <iframe
      title={t('COMMON.LABELS.EMAIL', 'Email')}
      className={styles.mail}
      style={{ height }}
      sandbox="allow-same-origin allow-popups allow-popups-to-escape-sandbox"
      srcDoc={opening + html}
      onLoad={follow}
    />
  )
}

/** The rule also holds for windows that a link opens, where the sandbox wouldn't reach. */
const opening = `<meta http-equiv="Content-Security-Policy" content="script-src 'none'"><base target="_blank">`
