import { type Ref, useEffect, useEffectEvent, useState } from 'react'
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import type { InvitationVisitor, VisitorsEvent } from '~/data/visitors/visit'
import type { Visitor } from '~/data/visitors/visitor'
import { getVisitorCode } from '~/data/visitors/visitor-code'
import QrCode from '~/kit/media/qr-code'
import { datetime } from '~/platform/time/format'
import { writeBadgeEnd } from './badge-end'
import * as styles from './badge.css'

interface Props {
  /** From the directory, or their part in the visit. */
  visitor: Visitor | InvitationVisitor
  event: VisitorsEvent
  isPrintBadgePhotoVisible: boolean
  /** Says once that the badge can be printed. */
  onLoad(): void
  /** The same, although its photo didn't come. */
  onError(): void
  ref?: Ref<HTMLElement>
}

/** What a visitor wears: who they are, whom they visit and until when, and the code with which they leave. */
export function PrintVisitorBadge({ visitor, event, isPrintBadgePhotoVisible, onLoad, onError, ref }: Props) {
  const [imageError, setImageError] = useState(false)
  const photo = isPrintBadgePhotoVisible && !imageError ? visitor.thumbnail : undefined
  const hasPhoto = isPrintBadgePhotoVisible && Boolean(visitor.thumbnail)
  const tellLoaded = useEffectEvent(onLoad)
  useEffect(() => {
    if (!hasPhoto) tellLoaded()
  }, [hasPhoto])

  const onImageLoadError = () => {
    setImageError(true)
    onError()
  }

  const [host] = event.hosts
  const code = findCode(visitor, event)
  const name = `${visitor.firstName ?? ''} ${visitor.lastName ?? ''}`.trim() || visitor.fullName
  return (
    <article ref={ref} className={styles.badge} aria-label={name}>
      {photo && <img className={styles.photo} src={photo} alt="" onLoad={onLoad} onError={onImageLoadError} />}
      <h1 className={styles.name} dir="auto">
        {name}
      </h1>
      {visitor.visitorType && <p>{eaVisitorsTypesHelper.getLabelForVisitorType(visitor.visitorType)}</p>}
      {host?.name && <p dir="auto">visits {host.name}</p>}
      {code && <QrCode text={code} label="Code for leaving" size={200} />}
      <p className={styles.until}>
        {[datetime(event.startAt, 'll', event.startTimeZone), writeBadgeEnd(event)].filter(Boolean).join(', ')}
      </p>
    </article>
  )
}

/** The same address as in the invitation. */
function findCode(visitor: Props['visitor'], { visitors }: VisitorsEvent): string | undefined {
  const visitorId = 'visitorId' in visitor ? visitor.visitorId : visitor.id
  const accesscode = visitors.findLast((one) => one.visitorId === visitorId)?.registrationCode
  return getVisitorCode(accesscode)
}
