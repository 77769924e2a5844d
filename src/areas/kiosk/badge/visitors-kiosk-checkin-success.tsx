import { observer } from 'mobx-react-lite'
import { type Ref, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { VisitorsEvent } from '~/data/visitors/visit'
import { Button } from '~/kit/buttons/button'
import { kioskHelper } from '~/platform/hosts/kiosk-helper'
import { visitorKioskHelper } from '../reception/kiosk-session'
import { HostCard, hostOf, News } from '../reception/last-steps'
import * as steps from '../reception/reception.css'
import { StepTitle, useLastLook } from '../reception/step-parts'
import { useHostText } from '../reception/use-host-text'
import { writeBadgeEnd } from './badge-end'
import { type BadgePrinter, createBadgePrinter } from './badge-printer'
import * as styles from './checkin-success.css'

/** They are in. Their badge comes out of the printer beside the tablet. */
export const VisitorsKioskCheckinSuccess = observer(function VisitorsKioskCheckinSuccess() {
  const { visitor, event } = visitorKioskHelper.getSession()
  const [badge] = useState(() => createBadgePrinter(event?.id ?? '', visitor?.id ?? ''))
  const frame = useRef<HTMLIFrameElement>(null)
  // The program says at once what it wants, before anything is drawn.
  useLayoutEffect(() => badge.start(() => frame.current), [badge])
  const { subscribeToCheckinTitle, unsubscribeCheckinTitle } = kioskHelper
  const checkinTitle = useHostText(subscribeToCheckinTitle, unsubscribeCheckinTitle)
  const { subscribeToCheckinDescription, unsubscribeCheckinDescription } = kioskHelper
  const checkinDescription = useHostText(subscribeToCheckinDescription, unsubscribeCheckinDescription)
  const title = checkinTitle || 'You’re checked in'
  const { isPrinting, isPrinted, frameAddress } = badge.printer
  useLastLook(!isPrinting)
  // A badge stops with this screen. So neither a quick "Done" nor the next in the line takes it away.
  useEffect(() => {
    visitorKioskHelper.updateSession({ progressMsg: isPrinting ? onItsWay : undefined })
  }, [isPrinting])

  const host = hostOf(event)
  return (
    <div className={steps.lastStep}>
      {isPrinting || isPrinted ? (
        <section className={`${steps.news} ${styles.print}`}>
          <StepTitle>{title}</StepTitle>
          <Paper name={`${visitor?.firstName ?? ''} ${visitor?.lastName ?? ''}`.trim()} event={event} />
          <p role="status">{isPrinting ? onItsWay : 'Take your badge. Peel it off and stick it on.'}</p>
        </section>
      ) : (
        <News title={title}>
          <BadgeOffer badge={badge} />
        </News>
      )}
      <HostCard
        host={host}
        title={host?.name && isHostTold(event) ? `${host.name} knows you’re here` : host?.name}
        hostText={checkinDescription}
      >
        <Button className={steps.done} disabled={isPrinting} onClick={visitorKioskHelper.leave}>
          Done
        </Button>
      </HostCard>
      {frameAddress && <BadgeFrame ref={frame} address={frameAddress} />}
    </div>
  )
})

const onItsWay = 'Your badge is on its way.'

/** Browsers draw nothing in a frame that isn't shown, so this one is there but can't be seen. */
const BadgeFrame = ({ ref, address }: { ref: Ref<HTMLIFrameElement>; address: string }) => (
  // oxlint-disable-next-line react/iframe-missing-sandbox -- it is this client
  <iframe ref={ref} className={`print-iframe ${styles.frame}`} src={address} title="Badge" tabIndex={-1} aria-hidden />
)

const BadgeOffer = observer(function BadgeOffer({ badge: { printer, printBadge } }: { badge: BadgePrinter }) {
  if (printer.hasFailed) {
    return <p role="alert">Your badge didn’t come. You can go in all the same: please ask for one at the front desk.</p>
  }
  return printer.mode === 'ask' ? (
    <Button category="onDeep" className={steps.huge} onClick={printBadge}>
      Print my badge
    </Button>
  ) : null
})

/** What comes out of the printer, without what others needn't see. */
const Paper = ({ name, event }: { name: string; event: VisitorsEvent | undefined }) => (
  <div>
    <div className={styles.slit} />
    <div className={styles.out}>
      <div className={styles.paper}>
        <p className={styles.name} dir="auto">
          {name}
        </p>
        {event?.endAt && <p>{writeBadgeEnd(event)}</p>}
      </div>
    </div>
  </div>
)

/** Some visits, and some organisations, go without messages. */
function isHostTold(event: VisitorsEvent | undefined): boolean {
  const { isPushNotificationEnabled, isEmailNotificationEnabled } = eaVisitorsService.visitorConfig?.notification ?? {}
  return (
    event?.disableNotification !== true && (isPushNotificationEnabled === true || isEmailNotificationEnabled === true)
  )
}
