import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { ArrowLeft } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { ScreenView } from '~/kit/layout/screen-view'
import { kioskHelper } from '~/platform/hosts/kiosk-helper'
import { authorizationService } from '~/platform/session/authorization-service'
import { datetime } from '~/platform/time/format'
import { building } from './building'
import { visitorKioskHelper } from './kiosk-session'
import { NobodyThere } from './nobody-there'
import { runKiosk } from './run-kiosk'
import * as styles from './reception.css'

/** The tablet at a reception. Guests walk through its steps; nobody else looks after it. */
export const VisitorsKiosk = observer(function VisitorsKiosk() {
  useEffect(runKiosk, [])
  return (
    <div className={styles.kiosk} style={{ '--tint': building.tint }}>
      <KioskHeader />
      <div className={styles.main}>
        <ScreenView />
      </div>
      <NobodyThere />
    </div>
  )
})

const KioskHeader = observer(function KioskHeader() {
  const { companyLogo } = visitorKioskHelper.getSession()
  const name = authorizationService.getCurrentUser()?.accountName
  return (
    <header className={styles.header}>
      {companyLogo && <img className={styles.logo} src={companyLogo} alt={name} />}
      {!companyLogo && <span className={styles.organisation}>{name}</span>}
      <Clock />
      {visitorKioskHelper.hasBack() && (
        <Button category="blind" size="jumbo" icon={ArrowLeft} onClick={visitorKioskHelper.goBack}>
          Back
        </Button>
      )}
      {visitorKioskHelper.hasCancel() && (
        <Button category="blind" size="jumbo" onClick={visitorKioskHelper.leave}>
          Cancel
        </Button>
      )}
    </header>
  )
})

function Clock() {
  const [time, setTime] = useState(readClock)
  useEffect(() => {
    if (kioskHelper.isScreenshot()) return undefined
    const timer = setInterval(() => setTime(readClock()), 1000)
    return () => clearInterval(timer)
  }, [])
  return <time className={styles.clock}>{time}</time>
}

const readClock = () => datetime(new Date(), 't')
