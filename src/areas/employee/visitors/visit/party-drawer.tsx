import { observer } from 'mobx-react-lite'
import { type ReactNode, useMemo } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { InvitationVisitor, VisitorsEvent } from '~/data/visitors/visit'
import type { VisitMenuEntry } from '~/data/visitors/visit-menu'
import { visitorsSidebarHelper } from '~/data/visitors/visitors-sidebar-helper'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { ModalBody } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { CardVisitorThumbnail } from '~/parts/visitors/card-visitor-thumbnail'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { actOnVisit } from '~/parts/visitors/act-on-visit'
import { useVisitSteps } from './use-visit-steps'
import { VisitBadge, VisitorBadge } from '~/parts/visitors/visit-badge'
import { VisitFooter } from './visit-footer'
import { VisitTop } from './visit-top'
import { VisitorEventSidebarHost } from './visitor-event-sidebar-host'
import * as styles from './visit.css'

interface Props extends Pick<DialogProps<'visitorsSidebarModal'>, 'dismiss'> {
  event: VisitorsEvent
  hideEditButtons?: boolean
  /** Says when the visit may stand otherwise by now. */
  notice: ReactNode
  onReload: () => void
}

/** One of a party, with the visit as if nobody else came. */
interface Attendee {
  id: string
  name: string
  visitor: InvitationVisitor
  visit: VisitorsEvent
  contextMenu: VisitMenuEntry[]
}

/** A visit of several people. Each opens above it. */
export const PartyDrawer = observer(function PartyDrawer({ event, hideEditButtons, notice, dismiss, onReload }: Props) {
  const steps = useVisitSteps({ event, dismiss, onReload })
  const attendees = useMemo(() => listAttendees(event), [event])
  const open = ({ visitor }: Attendee) =>
    void visitorsSidebarHelper.openEventSidebar(event, { selectedVisitorId: visitor.visitorId, hideEditButtons })
  const act = (value: string, attendee: Attendee) => {
    const action = attendee.contextMenu.find((entry) => entry.value === value)?.value
    if (action === 'preview') open(attendee)
    else if (action) void actOnVisit(action, attendee.visit, attendee.visitor)
  }
  return (
    <>
      <VisitTop event={event} badge={<VisitBadge visit={event} />} />
      <ModalBody className={widerStack}>
        {notice}
        <div className={styles.people}>
          <ItemGrid<Attendee>
            aria-label={t('EMPLOYEEAPP.VISITORS.LABELS.PARTY', 'Who’s coming')}
            items={attendees}
            itemWidth="full"
            hasLines
            itemTemplate={AttendeeRow}
            onItemClick={open}
            onContextMenuClick={act}
          />
        </div>
        <VisitorEventSidebarHost
          event={event}
          onHostCheckpointClick={(checkpoint) => void steps.onHostCheckpointClick(checkpoint)}
        />
      </ModalBody>
      <VisitFooter
        event={event}
        hideEditButtons={hideEditButtons}
        busyWith={steps.busyWith}
        onStep={(step) => void steps.run(step)}
      />
    </>
  )
})

const AttendeeRow = ({ item: { name, visitor, visit } }: { item: Attendee }) => (
  <div className={styles.person}>
    <CardVisitorThumbnail model={visitor} />
    <span className={styles.words}>
      <b dir="auto">{name}</b>
      <VisitorBadge visit={visit} visitor={visitor} />
    </span>
  </div>
)

const listAttendees = (event: VisitorsEvent): Attendee[] =>
  event.visitors.map((visitor) => {
    const visit = { ...event, visitors: [visitor] }
    return {
      id: visitor.id,
      name: visitor.fullName || visitor.email || '',
      visitor,
      visit,
      contextMenu: eaVisitorsService.getVisitorContextMenu(visit, false, true),
    }
  })
