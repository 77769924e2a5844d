import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { VisitorsKioskCheckinSuccess } from '../badge/visitors-kiosk-checkin-success'
import type { KioskStep } from './kiosk-session'
import {
  VisitorsKioskCheckinEarly,
  VisitorsKioskCheckoutSuccess,
  VisitorsKioskHostNotified,
  VisitorsKioskHostPending,
  VisitorsKioskNoReservation,
} from './last-steps'
import { KioskStepFrame } from './step-parts'
import { VisitorsKiosk } from './visitors-kiosk'
import { VisitorsKioskCheckpoints } from './visitors-kiosk-checkpoints'
import { VisitorsKioskNewRegistration, VisitorsKioskPreregistration } from './visitors-kiosk-registration'
import { VisitorsKioskSelectHost } from './visitors-kiosk-select-host'
import { VisitorsKioskVisitorEmail } from './visitors-kiosk-visitor-email'
import { VisitorsKioskWelcome } from './visitors-kiosk-welcome'

/** The store finds out who stands there. */
const VisitorsKioskVerification = observer(() => <KioskStepFrame />)

/** All come with the tablet's first screen: after a release, one that is missing would stop a guest midway. */
export const kioskScreens: Record<KioskStep | 'kiosk', ComponentType> = {
  kiosk: VisitorsKiosk,
  welcome: VisitorsKioskWelcome,
  visitoremail: VisitorsKioskVisitorEmail,
  verification: VisitorsKioskVerification,
  checkpoints: VisitorsKioskCheckpoints,
  preregistration: VisitorsKioskPreregistration,
  noreservation: VisitorsKioskNoReservation,
  selecthost: VisitorsKioskSelectHost,
  newregistration: VisitorsKioskNewRegistration,
  hostnotified: VisitorsKioskHostNotified,
  hostpending: VisitorsKioskHostPending,
  checkinearly: VisitorsKioskCheckinEarly,
  checkinsuccess: VisitorsKioskCheckinSuccess,
  checkoutsuccess: VisitorsKioskCheckoutSuccess,
}
