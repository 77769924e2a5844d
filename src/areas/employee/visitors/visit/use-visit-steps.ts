import { useState } from 'react'
import type { ServerCheckpoint } from '~/data/reservations/rules/checkpoint'
import { checkVisitors } from '~/data/visitors/check-visitors'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { VisitorsEvent } from '~/data/visitors/visit'
import type { InviteAnswer, VisitorAction } from '~/data/visitors/visit-client'
import { visitorsSidebarHelper } from '~/data/visitors/visitors-sidebar-helper'
import type { WayOut } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { createFailureMessage, notificationHelper } from '~/platform/toasts'
import { actOnVisit } from '~/parts/visitors/act-on-visit'
import type { VisitStep } from './visit-footer'
import { isAnswered } from './visitor-event-sidebar-host'

interface Drawer {
  event: VisitorsEvent
  dismiss: (way: WayOut) => unknown
  /** Reads the visit again. */
  onReload: () => void
  onRegister?: () => Promise<void> | void
}

/** What the buttons of a visit's drawer do. A second tap waits for the first. */
export function useVisitSteps({ event, dismiss, onReload, onRegister }: Drawer) {
  const [busyWith, setBusyWith] = useState<VisitStep>()

  /** Closes the drawer when it worked; else it shows how things stand. */
  async function check(action: VisitorAction): Promise<void> {
    if (event.visitors.length > 1) return void (await checkVisitors(action, [event]))
    const [visitor] = event.visitors
    if (!visitor) return
    const { done, failed } = checkTexts[action]
    failureMessage.clear()
    try {
      await eaVisitorsService.postVisitorAction(visitor, event, action)
      notificationHelper.showSuccess(done())
      dismiss('cancel')
    } catch {
      failureMessage.show(failed())
      onReload()
    }
  }

  async function updateInviteStatus(status: InviteAnswer): Promise<void> {
    failureMessage.clear()
    try {
      await eaVisitorsService.updateInviteStatus(event.invitationId ?? '', status)
      notificationHelper.showSuccess(
        status === 'confirm'
          ? t('EMPLOYEEAPP.VISITORS.LABELS.DROP_IN_CONFIRMED', 'The drop-in request has been confirmed.')
          : t('EMPLOYEEAPP.VISITORS.LABELS.DROP_IN_DENIED', 'The drop-in request has been denied.'),
      )
      dismiss('cancel')
    } catch {
      failureMessage.show(
        status === 'confirm'
          ? t('EMPLOYEEAPP.VISITORS.LABELS.DROP_IN_NOT_CONFIRMED', 'Failed to confirm the drop-in request.')
          : t('EMPLOYEEAPP.VISITORS.LABELS.DROP_IN_NOT_DENIED', 'Failed to deny the drop-in request.'),
      )
      onReload()
    }
  }

  function take(step: VisitStep): Promise<void> | void {
    switch (step) {
      case 'checkin':
      case 'checkinParty':
        return check('checkin')
      case 'checkout':
      case 'checkoutParty':
        return check('checkout')
      case 'confirm':
      case 'reject':
        return updateInviteStatus(step)
      case 'edit':
        return void visitorsSidebarHelper.openInviteSidebar({ id: event.id })
      case 'register':
        return onRegister?.()
      default:
        return actOnVisit(step, event)
    }
  }

  return {
    busyWith,
    async run(step: VisitStep): Promise<void> {
      if (busyWith) return
      const work = take(step)
      // These ask first, in a dialog of their own.
      if (!work || step === 'cancel' || step === 'delete') return
      setBusyWith(step)
      await work
      // Whoever is registered can be checked in, on the same spot. A second tap there was meant for the step before.
      setTimeout(() => setBusyWith(undefined), step === 'register' ? 500 : 0)
    },

    async onHostCheckpointClick(checkpoint: ServerCheckpoint): Promise<void> {
      if (isAnswered(checkpoint, event)) {
        return eaVisitorsService.openCheckpointPreview({ checkpoint }).catch(() => {})
      }
      if (!eaVisitorsService.canDoCheckpointNow(checkpoint)) return undefined
      return eaVisitorsService.openCheckpointModal([checkpoint], event.hosts[0], event.invitationId).then(
        onReload,
        // The dialog goes first.
        () => void setTimeout(() => dismiss('cancel'), 300),
      )
    },
  }
}

const failureMessage = createFailureMessage()

const checkTexts = {
  checkin: {
    done: () => t('EMPLOYEEAPP.VISITORS.LABELS.CHECKED_IN_NOW', 'Visitor has been successfully checked-in'),
    failed: () => t('EMPLOYEEAPP.VISITORS.LABELS.NOT_CHECKED_IN', 'Failed to check-in the visitor.'),
  },
  checkout: {
    done: () => t('EMPLOYEEAPP.VISITORS.LABELS.CHECKED_OUT_NOW', 'Visitor has been successfully checked-out'),
    failed: () => t('EMPLOYEEAPP.VISITORS.LABELS.NOT_CHECKED_OUT', 'Failed to check-out the visitor.'),
  },
}
