import { useEffect, useEffectEvent, useRef } from 'react'
import type { ReservationRule, RuleValue } from '~/data/reservations/rules/reservation-rule'
import type { CheckpointAnswer } from '~/data/reservations/bookings/reservation-request'
import { getContentPreview } from '~/data/library/content-preview'
import { getContentType } from '~/data/library/file-types'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { AuthoredFrame } from '~/kit/media/authored-frame'
import { AuthoredText } from '~/parts/texts/authored-text'
import { letSpeak } from '~/parts/texts/written-page'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { configurationService } from '~/platform/requests/configuration-service'
import { completeAddress, isAllowedAddress } from '~/platform/texts/addresses'
import { hearForm } from './form-reports'
import * as styles from './checkpoint-content.css'

interface Props {
  rule: ReservationRule
  /** What a checkpoint is called, for its frame. */
  title: string
  /** Hears what people have answered in a form. */
  onReport?(report: CheckpointAnswer): void
}

/** What somebody reads, agrees to or fills in: a text, a page or something from the library. */
export function CheckpointContent({ rule, title, onReport }: Props) {
  const { html, url, content } = rule.value ?? {}
  const isForm = rule.type === 'Form'
  if (content) return <LibraryContent content={content} title={title} onReport={isForm ? onReport : undefined} />
  if (url) return <Page url={completeAddress(url)} title={title} onReport={isForm ? onReport : undefined} />
  if (!html) return null
  return isForm && hasScript(html) ? (
    <Page html={letSpeak(html)} title={title} onReport={onReport} />
  ) : (
    <AuthoredText html={html} />
  )
}

/** Pages that are made for the organisation say when they are done. Of those elsewhere, and of mere texts, nobody knows. */
export function canReport({ value = {} }: ReservationRule): boolean {
  if (value.content) return interactiveTypes.has(getContentType(value.content.type))
  return value.url ? configurationService.isOurs(completeAddress(value.url)) : hasScript(value.html)
}

const { Card, Dynamic_Media, HTML_Text } = RAZEnums.ContentType
const interactiveTypes = new Set<unknown>([Card, Dynamic_Media, HTML_Text])

const hasScript = (html = '') => /<script\b/i.test(html)

function Page({ url, html, title, onReport }: { url?: string; html?: string } & Omit<Props, 'rule'>) {
  const frame = useRef<HTMLIFrameElement>(null)
  const report = useEffectEvent((answer: CheckpointAnswer) => onReport?.(answer))
  useEffect(() => {
    if (!frame.current || (url && !isAllowedAddress(url, 'frame'))) return undefined
    return hearForm(frame.current, url, (answer) => report(answer))
  }, [url])
  return <AuthoredFrame url={url} html={html} title={title} ref={frame} className={styles.page} />
}

function LibraryContent({ content, title, onReport }: { content: Content } & Omit<Props, 'rule'>) {
  const { type, contentId: id = '', workspaceUrl: contentUrl } = content
  const { result, hasFailed, reload } = useLoaded(() => getContentPreview({ id, type, contentUrl }))
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  if (!result) return <Skeleton height={320} />
  const url = result.url || contentUrl
  if (result.type === 'image') return <img src={url} alt={title} className={styles.picture} />
  if (result.type === 'video')
    return <video src={url} aria-label={title} controls playsInline className={styles.picture} />
  return <Page url={url} title={title} onReport={onReport} />
}

type Content = NonNullable<RuleValue['content']>
