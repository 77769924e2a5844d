import { observer } from 'mobx-react-lite'
import { type Ref, useEffect, useRef, useState } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { VisitorsEvent } from '~/data/visitors/visit'
import { Button } from '~/kit/buttons/button'
import { kioskHelper } from '~/platform/hosts/kiosk-helper'
import { datetime } from '~/platform/time/format'
import { visitorKioskHelper } from '../reception/kiosk-session'
import { HostCard, hostOf } from '../reception/last-steps'
import * as steps from '../reception/reception.css'
import { StepTitle, useLastLook } from '../reception/step-parts'
import { useHostText } from '../reception/use-host-text'
import { type BadgePrinter, createBadgePrinter } from './badge-printer'
import * as styles from './checkin-success.css'

/** They are in. Their badge comes out of the printer beside the tablet. */
export const VisitorsKioskCheckinSuccess = observer(function VisitorsKioskCheckinSuccess() {
  const { visitor, event } = visitorKioskHelper.getSession()
  const [badge] = useState(() => createBadgePrinter(event?.id ?? '', visitor?.id ?? ''))
  const frame = useRef<HTMLIFrameElement>(null)
  useEffect(() => badge.start(() => frame.current), [badge])
  const { subscribeToCheckinTitle, unsubscribeCheckinTitle } = kioskHelper
  const checkinTitle = useHostText(subscribeToCheckinTitle, unsubscribeCheckinTitle)
  const { subscribeToCheckinDescription, unsubscribeCheckinDescription } = kioskHelper
  const checkinDescription = useHostText(subscribeToCheckinDescription, unsubscribeCheckinDescription)
  const { isPrinting, frameAddress } = badge.printer
  useLastLook(!isPrinting)

  const host = hostOf(event)
  return (
    <div className={steps.lastStep}>
      <section className={`${steps.news} ${styles.print}`}>
        <StepTitle>{checkinTitle || 'You’re checked in'}</StepTitle>
        <Badge badge={badge} name={`${visitor?.firstName ?? ''} ${visitor?.lastName ?? ''}`.trim()} event={event} />
      </section>
      <HostCard
        host={host}
        title={host?.name && isHostTold(event) ? `${host.name} knows you’re here` : host?.name}
        hostText={checkinDescription}
      >
        <Button className={steps.done} onClick={visitorKioskHelper.leave}>
          Done
        </Button>
      </HostCard>
      {frameAddress && <BadgeFrame ref={frame} address={frameAddress} />}
    </div>
  )
})

/** Browsers draw nothing in a frame that isn't shown, so this one is there but can't be seen. */
const BadgeFrame = ({ ref, address }: { ref: Ref<HTMLIFrameElement>; address: string }) => (
  // oxlint-disable-next-line react/iframe-missing-sandbox -- it is this client
  <iframe ref={ref} className={`print-iframe ${styles.frame}`} src={address} title="Badge" tabIndex={-1} aria-hidden />
)

interface BadgeProps {
  badge: BadgePrinter
  name: string
  event: VisitorsEvent | undefined
}

const Badge = observer(function Badge({ badge, name, event }: BadgeProps) {
  const { mode, isPrinting, isPrinted, hasFailed } = badge.printer
  if (hasFailed) {
    return (
      <p role="alert">Your badge didn’t come. You’re checked in all the same: please ask for one at the front desk.</p>
    )
  }
  if (mode === 'ask' && !isPrinting && !isPrinted) {
    return (
      <Button category="onDeep" className={steps.huge} onClick={badge.printBadge}>
        Print my badge
      </Button>
    )
  }
  if (!isPrinting && !isPrinted) return null
  return (
    <>
      <div className={styles.slit} />
      <div className={styles.out}>
        <div className={styles.paper}>
          <p className={styles.name} dir="auto">
            {name}
          </p>
          {event?.endAt && <p>until {datetime(event.endAt, 't', event.startTimeZone)}</p>}
        </div>
      </div>
      <p role="status">{isPrinting ? 'Your badge is on its way.' : 'Take your badge. Peel it off and stick it on.'}</p>
    </>
  )
})

/** Some visits, and some organisations, go without messages. */
function isHostTold(event: VisitorsEvent | undefined): boolean {
  const { isPushNotificationEnabled, isEmailNotificationEnabled } = eaVisitorsService.visitorConfig?.notification ?? {}
  return (
    event?.disableNotification !== true && (isPushNotificationEnabled === true || isEmailNotificationEnabled === true)
  )
}
