import { useEffect, useEffectEvent } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { visitClient } from '~/data/visitors/visit-client'
import { isVisit, type VisitorDomainEvent } from '~/data/visitors/visit-changes'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { UnreadDrawer } from '~/parts/screens/unread-drawer'
import { onComingBack } from '~/platform/browser/coming-back'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { isRecord } from '~/platform/records'
import { isGone } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import type { VisitorDrawerProps } from '../drawer-props'
import { PartyDrawer } from './party-drawer'
import { VisitorSingleEvent } from './visitor-single-event'

/** One visit as it is now: of one visitor, or of a party, whose people open above it. */
export default function VisitDrawer({ item, options = {}, ...dialog }: VisitorDrawerProps<'event' | 'party'>) {
  const {
    result: visit,
    hasFailed,
    failure,
    reload,
  } = useLoaded(
    () => visitClient.getEvent(item.id),
    undefined,
    // At first as the opener knew it.
    isVisit(item) ? item : undefined,
  )
  const follow = useEffectEvent(({ type, state, item: changed }: VisitorDomainEvent) => {
    if (state !== 'success') return
    const isDeleted = type === ConsoleEventEnums.Visitors.InviteDelete && isRecord(changed) && changed.id === item.id
    if (isDeleted) void dialog.dismiss('cancel')
    else reload()
  })
  useEffect(() => eaVisitorsService.subscribe((event) => follow(event)), [])
  const catchUp = useEffectEvent(reload)
  useEffect(() => onComingBack(() => catchUp()), [])

  const notRead = t('EMPLOYEEAPP.VISITORS.LABELS.VISIT_NOT_READ', 'The visit didn’t load. Nothing has happened to it.')
  const hasGone = visit === null || isGone(failure)
  if (!visit || hasGone) {
    return (
      <UnreadDrawer
        title={t('EMPLOYEEAPP.VISITORS.LABELS.VISIT', 'Visit')}
        failure={hasGone ? 'gone' : hasFailed ? 'failed' : undefined}
        failedText={notRead}
        gone={{
          title: t('EMPLOYEEAPP.VISITORS.LABELS.VISIT_GONE', 'This visit is gone'),
          text: t('EMPLOYEEAPP.VISITORS.LABELS.VISIT_GONE_TEXT', 'Somebody has deleted it meanwhile.'),
        }}
        onTryAgain={reload}
        onClose={() => void dialog.dismiss('cancel')}
      />
    )
  }
  const { visitors } = visit
  const chosen = visitors.find(({ visitorId }) => visitorId === options.selectedVisitorId)
  const notice = hasFailed && <LoadFailure text={notRead} onTryAgain={reload} />
  const drawer = { ...dialog, hideEditButtons: options.hideEditButtons, onReload: reload, notice }
  if (visitors.length > 1 && !chosen) return <PartyDrawer {...drawer} event={visit} />
  const isPartyAttendee = visitors.length > 1
  return (
    <VisitorSingleEvent
      {...drawer}
      event={chosen ? { ...visit, visitors: [chosen] } : visit}
      isPartyAttendee={isPartyAttendee}
    />
  )
}
