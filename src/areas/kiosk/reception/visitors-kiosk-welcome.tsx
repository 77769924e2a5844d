import { CameraOff, DoorOpen, QrCode, UserPlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { kioskHelper } from '~/platform/hosts/kiosk-helper'
import { building, findTabletLocation } from './building'
import { BuildingPicture } from './building-picture'
import { CodeCamera } from './code-camera'
import { visitorKioskHelper } from './kiosk-session'
import { MessageStep, StepTitle } from './step-parts'
import { useHostText } from './use-host-text'
import * as styles from './reception.css'

/** Milliseconds. Whoever comes next hasn't tried the code. */
const patience = 15_000

/** Where everybody begins, and where the tablet waits for them. */
export const VisitorsKioskWelcome = observer(function VisitorsKioskWelcome() {
  const { subscribeToWelcomeTitle, unsubscribeWelcomeTitle } = kioskHelper
  const welcomeTitle = useHostText(subscribeToWelcomeTitle, unsubscribeWelcomeTitle) || 'Welcome'
  const { subscribeToWelcomeDescription, unsubscribeWelcomeDescription } = kioskHelper
  const welcomeDescription = useHostText(subscribeToWelcomeDescription, unsubscribeWelcomeDescription)
  const [isScanning, setIsScanning] = useState(false)
  const { hint, dropinsAllowed } = visitorKioskHelper.getSession()
  useEffect(() => {
    if (!hint) return undefined
    const timer = setTimeout(() => visitorKioskHelper.updateSession({ hint: undefined }), patience)
    return () => clearTimeout(timer)
  }, [hint])
  if (!building.isVisitorManagementEnabled) {
    return (
      <MessageStep title="Welcome">
        <p>Visitors are received at the front desk.</p>
      </MessageStep>
    )
  }
  const begin = (choice: { isCheckout?: boolean; noreservation?: boolean }) => () => {
    visitorKioskHelper.updateSession(choice)
    visitorKioskHelper.goNext('visitoremail')
  }
  const scan = () => {
    visitorKioskHelper.updateSession({ hint: undefined })
    setIsScanning(true)
  }
  return (
    <div className={styles.welcome}>
      <section className={styles.hero}>
        {isScanning ? <CodeCamera onEnd={() => setIsScanning(false)} /> : <BuildingPicture />}
        <div className={styles.heroWords}>
          <StepTitle className={styles.heroTitle}>{isScanning ? 'Hold up your code' : welcomeTitle}</StepTitle>
          <p>{isScanning ? 'It is in your invitation, and on your badge.' : welcomeDescription}</p>
          <Button category="onDeep" className={styles.heroButton} onClick={begin({ isCheckout: false })}>
            I’m expected
          </Button>
        </div>
      </section>
      <nav className={styles.ways} aria-label="Other ways">
        {hint && (
          <p className={styles.hint} role="alert">
            {hint}
          </p>
        )}
        {isScanning ? (
          <Way icon={CameraOff} onClick={() => setIsScanning(false)}>
            Close the camera
          </Way>
        ) : (
          <Way icon={QrCode} onClick={scan}>
            Scan my code
          </Way>
        )}
        <Way icon={DoorOpen} onClick={begin({ isCheckout: true })}>
          I’m leaving
        </Way>
        {dropinsAllowed && findTabletLocation() && (
          <Way icon={UserPlus} onClick={begin({ isCheckout: false, noreservation: true })}>
            I have no invitation
          </Way>
        )}
      </nav>
    </div>
  )
})

const Way = ({ icon, onClick, children }: { icon: IconShape; onClick(): void; children: ReactNode }) => (
  <Pressable className={styles.way} onClick={onClick}>
    <Icon path={icon} size={32} />
    {children}
  </Pressable>
)
