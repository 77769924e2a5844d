import { observer } from 'mobx-react-lite'
import { type ComponentProps, type ReactNode, useEffect, useRef, useState } from 'react'
import type { InvitationVisitor, VisitorsEvent } from '~/data/visitors/visit'
import { findVisitLocation } from '~/data/visitors/visit-location'
import { isAhead } from '~/data/visitors/visit-menu'
import { isRegistered } from '~/data/visitors/visitor-standing'
import { ModalBody } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import type { RegistrationApi } from '~/parts/visitors/visitor-sidebar-registration'
import type { DialogProps } from '~/platform/dialogs'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { useVisitSteps } from './use-visit-steps'
import { VisitBadge } from '~/parts/visitors/visit-badge'
import { VisitFooter, type VisitStep } from './visit-footer'
import { VisitTop } from './visit-top'
import { useVisitorDetails, VisitorDetails } from './visitor-details'
import { VisitorEventSidebarHost } from './visitor-event-sidebar-host'

interface Props extends Pick<DialogProps<'visitorsSidebarModal'>, 'dismiss' | 'guard'> {
  /** With one visitor, who may be one of a party. */
  event: VisitorsEvent
  isPartyAttendee: boolean
  hideEditButtons?: boolean
  /** Says when the visit may stand otherwise by now. */
  notice: ReactNode
  onReload: () => void
}

/** The visit of one visitor: what is known of them, whom they come to, and what there is to do. */
export const VisitorSingleEvent = observer(function VisitorSingleEvent({
  event,
  isPartyAttendee,
  hideEditButtons,
  notice,
  dismiss,
  guard,
  onReload,
}: Props) {
  const [eventVisitor] = event.visitors
  const [isDirty, setIsDirty] = useState(false)
  useEffect(() => guard(isDirty ? askToLeave : undefined), [guard, isDirty])
  const registration = useRef<RegistrationApi>(null)
  const steps = useVisitSteps({
    event,
    dismiss,
    onReload,
    onRegister: () => registration.current?.complete(),
  })

  /** Most steps end with another content of the drawer, or with none. */
  async function run(step: VisitStep): Promise<void> {
    if (isDirty && step !== 'register' && step !== 'printBadge') {
      if (!(await askToLeave())) return
      guard(undefined)
      registration.current?.dropChanges()
    }
    await steps.run(step)
  }
  return (
    <>
      <VisitTop event={event} badge={<VisitBadge visit={event} />} />
      <ModalBody className={widerStack}>
        {notice}
        {eventVisitor && (
          <RegistrationOf
            key={`${eventVisitor.visitorId} ${eventVisitor.visitorType}`}
            ref={registration}
            visitor={eventVisitor}
            locationid={findVisitLocation(event)}
            showMissing={isAhead(event) && !isRegistered(eventVisitor)}
            readOnly={!event.permissions.includes(VisitorsEnums.GatekeeperPermission.EditVisitor)}
            onIsDirty={setIsDirty}
          />
        )}
        <VisitorEventSidebarHost
          event={event}
          onHostCheckpointClick={(checkpoint) => void steps.onHostCheckpointClick(checkpoint)}
        />
      </ModalBody>
      <VisitFooter
        event={event}
        isPartyAttendee={isPartyAttendee}
        hideEditButtons={hideEditButtons}
        busyWith={steps.busyWith}
        onStep={(step) => void run(step)}
      />
    </>
  )
})

function RegistrationOf({
  visitor: { visitorId, visitorType },
  locationid,
  ...form
}: Omit<ComponentProps<typeof VisitorDetails>, 'details'> & {
  visitor: InvitationVisitor
  locationid: string | undefined
}) {
  const details = useVisitorDetails(visitorId, { locationid, visitortype: visitorType })
  return <VisitorDetails {...form} details={details} />
}
