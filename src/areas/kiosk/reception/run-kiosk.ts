import { when } from 'mobx'
import { themeService } from '~/data/theme/theme-service'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { kioskHelper } from '~/platform/hosts/kiosk-helper'
import { getContentUrl } from '~/platform/requests/media-addresses'
import { router } from '~/platform/router/router'
import { openNewBuild } from '~/platform/router/screen-code'
import { authorizationService } from '~/platform/session/authorization-service'
import { sessionService } from '~/platform/session/session-service'
import { markupCleaner } from '~/platform/texts/markup'
import { phoneNumbers } from '~/platform/texts/typed-texts'
import { readBuildingRules } from './building'
import { startCheckpoints } from './checkpoints'
import { visitorKioskHelper } from './kiosk-session'
import { startRegistration } from './registration'
import { followHandScanner, onCodeScannedEvent, readVisitorCode } from './scanned-codes'
import { verifyVisitor } from './verification'

const { getSession, getStep, leave, updateSession } = visitorKioskHelper

/** Runs the tablet for as long as its screen is there, which may be months. Answers how to stop. */
export function runKiosk(): (() => void) | undefined {
  if (kioskHelper.isScreenshot()) return undefined
  const stops = [followSteps(), followHandScanner(takeTypedCode), keepAlive()]
  void loadAll()
  leave()
  return () => stops.forEach((stop) => stop())
}

/** What happens by itself at a step. Those that aren't listed wait for the guest. */
const work: Partial<Record<ReturnType<typeof getStep>, () => unknown>> = {
  welcome: readWhatHolds,
  verification: verifyVisitor,
  checkpoints: startCheckpoints,
  preregistration: startRegistration,
  newregistration: startRegistration,
}

function followSteps(): () => void {
  const begin = () => {
    const step = getStep()
    if (router.globals.current.name !== `guests.visitors.kiosk.${step}`) return leave()
    void work[step]?.()
  }
  const stop = router.transitionService.onSuccess({ to: 'guests.visitors.kiosk.**' }, begin)
  if (router.globals.current.name === 'guests.visitors.kiosk.welcome') begin()
  return () => void stop()
}

/** Milliseconds. */
const pause = 300_000

function keepAlive(): () => void {
  const timer = setInterval(() => {
    void authorizationService.refreshJWT()
    // The first guest of the day meets today's rules.
    void readWhatHolds()
    const hour = new Date().getHours()
    if (hour >= 2 && hour < 5 && getStep() === 'welcome') void openNewBuild(window.location.href)
  }, pause)
  return () => clearInterval(timer)
}

/** The second asks until it is answered. During a night without a line, that would pile up. */
async function readWhatHolds(): Promise<void> {
  if (!(await readBuildingRules())) return
  await eaVisitorsService.refreshVisitorUserConfiguration()
  if (!getSession().companyLogo) await readLogo()
}

async function readLogo(): Promise<void> {
  const { currentAccountId } = sessionService.getUserSession()
  const theme = await themeService.getAccountTheme(currentAccountId).catch(() => undefined)
  const contentId = theme?.portal.companyLogo?.contentId
  if (contentId) updateSession({ companyLogo: getContentUrl(contentId) })
}

/** A release takes away what the page hasn't loaded yet, and then a step would be missing amid a guest. */
const loadAll = () =>
  Promise.allSettled([
    markupCleaner.load(),
    phoneNumbers.load(),
    import('~/kit/fields/phone-field'),
    import('~/kit/fields/address-field'),
    import('~/kit/media/camera/camera-dialog'),
    import('~/kit/overlays/confirmation'),
    import('~/kit/overlays/dialog-host'),
    import('~/parts/forms/date-controls'),
    import('~/parts/forms/record-controls'),
    import('~/parts/forms/upload-controls'),
    import('~/parts/visitors/form-controls'),
  ])

/** Whoever is in the middle of something isn't interrupted by the next in the line. */
function takeTypedCode(code: string): boolean {
  const { progressMsg } = getSession()
  const step = getStep()
  const isOpen = step === 'welcome' || (waitingSteps.includes(step) && !progressMsg && Boolean(readVisitorCode(code)))
  if (isOpen) onCodeScannedEvent({ code })
  else if (step === 'checkinsuccess' && readVisitorCode(code)) takeAfterBadge(code)
  return isOpen
}

/** Milliseconds for the guest before to read how it went with their badge. */
const lastWord = 4000
let forget = () => {}

/** Nobody in a queue has to notice that the printer was still busy, and to scan again. */
function takeAfterBadge(code: string): void {
  forget()
  forget = when(
    () => getSession().progressMsg === undefined,
    () => setTimeout(takeTypedCode, lastWord, code),
  )
}

/** The guest has typed nothing yet, or needs nothing any more. */
const waitingSteps: readonly string[] = [
  'visitoremail',
  'verification',
  'noreservation',
  'hostnotified',
  'hostpending',
  'checkinearly',
  'checkinsuccess',
  'checkoutsuccess',
]
