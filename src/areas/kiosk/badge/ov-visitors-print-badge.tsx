import { useEffect, useRef, useState } from 'react'
import { badgeJobKey } from '~/data/visitors/badge-job'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { InvitationVisitor, VisitorsEvent } from '~/data/visitors/visit'
import { visitClient } from '~/data/visitors/visit-client'
import type { Visitor } from '~/data/visitors/visitor'
import { visitorClient } from '~/data/visitors/visitor-client'
import { Spinner } from '~/kit/feedback/spinner'
import { kioskHelper } from '~/platform/hosts/kiosk-helper'
import { isRecord } from '~/platform/records'
import { routerService } from '~/platform/router/router'
import { PrintVisitorBadge } from './print-visitor-badge'
import { drawBadge } from './draw-badge'
import * as styles from './badge.css'

interface ListedBadge {
  id: number
  invite: VisitorsEvent
  visitor: Visitor | InvitationVisitor
  showPhoto: boolean
}

/** Prints badges: those of a job that another page has left in the storage, or the one that its address names. */
export default function OvVisitorsPrintBadge() {
  const [badges, setBadges] = useState<ListedBadge[]>()
  const [printError, setPrintError] = useState<string>()
  const [job] = useState(takeJob)
  const isLoaded = useRef(new Set<number>())
  const first = useRef<HTMLElement>(null)
  useEffect(() => {
    readBadges(job).then(
      (found) => setBadges(found.map((badge, id) => ({ ...badge, id }))),
      (reason: unknown) => {
        console.warn(reason instanceof Error ? reason.message : reason)
        setPrintError('No valid print job found')
      },
    )
  }, [job])

  const onBadgeLoad = (id: number) => {
    if (isLoaded.current.has(id)) return
    isLoaded.current.add(id)
    if (isLoaded.current.size < (badges?.length ?? 0)) return
    console.log('Badges ready to print')
    setTimeout(() => void print(first.current), pause)
  }

  if (printError) return <p className={styles.error}>{printError}</p>
  if (!badges) return <Spinner size="large" a11ytext="The badges are on their way" />
  return (
    <div className={styles.page}>
      {badges.map(({ id, invite, visitor, showPhoto }) => (
        <PrintVisitorBadge
          key={id}
          ref={id === 0 ? first : undefined}
          visitor={visitor}
          event={invite}
          isPrintBadgePhotoVisible={showPhoto}
          onLoad={() => onBadgeLoad(id)}
          onError={() => {
            console.warn('Badge load error', id)
            onBadgeLoad(id)
          }}
        />
      ))}
    </div>
  )
}

/** Milliseconds for the browser to lay out what has just come. */
const pause = 300

/** A tablet's program has the printer, and prints one badge at a time. */
async function print(badge: HTMLElement | null): Promise<void> {
  if (kioskHelper.isEnabled() && badge) {
    const content = await drawBadge(badge)
    window.parent.postMessage({ message: 'printbadge', content }, window.location.origin)
    return
  }
  window.focus()
  window.print()
}

/** Milliseconds. An older one was meant for a page that never opened. */
const oldestJob = 30_000

/** It is there for one reading. */
function takeJob(): string | null {
  const job = sessionStorage.getItem(badgeJobKey)
  sessionStorage.removeItem(badgeJobKey)
  return job
}

type Found = Omit<ListedBadge, 'id'>[]

async function readBadges(text: string | null): Promise<Found> {
  if (text === null) return [await readBadgeInAddress()]
  const job: unknown = JSON.parse(text)
  if (!isRecord(job) || !Array.isArray(job.badges)) throw new Error('The print job can’t be read')
  if (Date.now() - Number(job.timestamp) > oldestJob) throw new Error('Print job is older than 30s')
  await readNamesOfTypes()
  return job.badges as Found
}

/** What the organisation calls its types of visitors. */
const readNamesOfTypes = eaVisitorsService.refreshVisitorUserConfiguration

async function readBadgeInAddress(): Promise<Found[number]> {
  const [inviteid, visitorid] = [routerService.getParameter('inviteid'), routerService.getParameter('visitorid')]
  if (!inviteid || !visitorid) throw new Error('Missing parameters')
  const missing = () => null
  const [invite, visitor] = await Promise.all([
    visitClient.getEvent(inviteid).catch(missing),
    visitorClient.getVisitor(visitorid).catch(missing),
    readNamesOfTypes(),
  ])
  if (!invite) throw new Error('Failed to query invite')
  if (!visitor) throw new Error('Failed to query visitor')
  return { invite, visitor, showPhoto: routerService.getParameter('showphoto') !== 'false' }
}
