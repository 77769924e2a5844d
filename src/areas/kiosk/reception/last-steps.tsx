import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { VisitorsEvent } from '~/data/visitors/visit'
import { Button } from '~/kit/buttons/button'
import { Avatar } from '~/kit/media/avatar'
import { text } from '~/kit/styles/text.css'
import { kioskHelper } from '~/platform/hosts/kiosk-helper'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { datetime } from '~/platform/time/format'
import { findTabletLocation } from './building'
import { BuildingPicture } from './building-picture'
import { visitorKioskHelper } from './kiosk-session'
import { MessageStep, StepTitle, useLastLook } from './step-parts'
import { earliest } from './verification'
import { useHostText } from './use-host-text'
import * as styles from './reception.css'

const { getSession, goNext, goBack, leave } = visitorKioskHelper

interface Props {
  title: string
  children?: ReactNode
  /** Whom the guest visits. */
  host?: { id: string; name?: string }
  hostTitle?: string
  hostText?: string
}

/** What a guest hears at the end. It goes by itself. */
export function LastStep({ title, children, host, hostTitle, hostText }: Props) {
  useLastLook()
  return (
    <div className={styles.lastStep}>
      <News title={title}>{children}</News>
      <HostCard host={host} title={hostTitle} hostText={hostText}>
        <Button className={styles.done} onClick={leave}>
          Done
        </Button>
      </HostCard>
    </div>
  )
}

/** The deep block of a last step. */
export const News = ({ title, children }: Pick<Props, 'title' | 'children'>) => (
  <section className={styles.news}>
    <BuildingPicture />
    <div className={styles.newsWords}>
      <StepTitle className={styles.heroTitle}>{title}</StepTitle>
      {children}
    </div>
  </section>
)

interface HostCardProps extends Pick<Props, 'host' | 'hostText'> {
  title?: string
  children: ReactNode
}

export const HostCard = ({ host, title, hostText, children }: HostCardProps) => (
  <section className={styles.host}>
    {host && <Avatar url={getUserProfileImage(host.id)} text={host.name} size={96} isDecorative />}
    <div className={styles.hostWords}>
      {title && <h2 className={text.heading3}>{title}</h2>}
      {hostText && <p className={styles.lead}>{hostText}</p>}
    </div>
    {children}
  </section>
)

export const hostOf = (event: VisitorsEvent | undefined) => {
  const [host] = event?.hosts ?? []
  return host && { id: host.userId, name: host.name }
}

/** The host has to let them in first. */
export const VisitorsKioskHostPending = observer(function VisitorsKioskHostPending() {
  const { notifyTitle, notifyDescription } = useNotifyTexts()
  const host = hostOf(getSession().event)
  return (
    <LastStep title={notifyTitle} host={host} hostTitle={host?.name} hostText="Your host">
      <p>{notifyDescription}</p>
    </LastStep>
  )
})

export const VisitorsKioskHostNotified = observer(function VisitorsKioskHostNotified() {
  const { notifyTitle, notifyDescription } = useNotifyTexts()
  const host = getSession().newEvent?.host
  return (
    <LastStep title={notifyTitle} host={host} hostTitle={host?.name} hostText="Your host">
      <p>{notifyDescription}</p>
    </LastStep>
  )
})

function useNotifyTexts() {
  const { subscribeToNotifyTitle, unsubscribeNotifyTitle } = kioskHelper
  const notifyTitle = useHostText(subscribeToNotifyTitle, unsubscribeNotifyTitle)
  const { subscribeToNotifyDescription, unsubscribeNotifyDescription } = kioskHelper
  const notifyDescription = useHostText(subscribeToNotifyDescription, unsubscribeNotifyDescription)
  return {
    notifyTitle: notifyTitle || 'We’re asking your host',
    notifyDescription: notifyDescription || 'Once they have answered, come back here to check in.',
  }
}

export const VisitorsKioskCheckinEarly = observer(function VisitorsKioskCheckinEarly() {
  const { event } = getSession()
  // They have just left.
  if (!event) return null
  const write = (moment: number) => datetime(new Date(moment).toISOString(), undefined, event.startTimeZone)
  const startAt = Date.parse(event.startAt)
  return (
    <LastStep title="You’re early" host={hostOf(event)} hostTitle={hostOf(event)?.name} hostText="expects you later">
      <p>
        Your visit begins: <b>{write(startAt)}</b>.
      </p>
      <p>
        Check-in opens: <b>{write(startAt - earliest)}</b>.
      </p>
    </LastStep>
  )
})

export const VisitorsKioskCheckoutSuccess = () => (
  <LastStep title="Goodbye" hostTitle="You’re checked out" hostText="You can throw your badge away.">
    <p>Thank you for coming.</p>
  </LastStep>
)

/** Nobody expects them today. Where people may come without an invitation, they can say whom they visit. */
export const VisitorsKioskNoReservation = observer(function VisitorsKioskNoReservation() {
  const { dropinsAllowed, isCheckout, verification } = getSession()
  const canAskHost = dropinsAllowed && !isCheckout && findTabletLocation() !== undefined
  return (
    <MessageStep title={isCheckout ? 'You aren’t checked in here' : 'We have no visit for you today'}>
      {verification?.email && <p dir="ltr">{verification.email}</p>}
      <p>
        {canAskHost
          ? 'Tell us whom you visit, and we’ll ask them. Or try another address.'
          : 'Perhaps it is under another address. If not, please speak to the front desk.'}
      </p>
      {canAskHost && (
        <Button className={styles.huge} onClick={() => goNext('selecthost')}>
          Choose whom I visit
        </Button>
      )}
      <Button category="blind" className={styles.huge} onClick={goBack}>
        Use another address
      </Button>
    </MessageStep>
  )
})
