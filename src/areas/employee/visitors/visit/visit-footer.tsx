import { observer } from 'mobx-react-lite'
import { Check, ListChecks, LogIn } from 'lucide-react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { VisitorsEvent } from '~/data/visitors/visit'
import { isWaitingDropIn, type VisitAction, type VisitMenuEntry } from '~/data/visitors/visit-menu'
import { isRegistered, isVisitCancelled, isVisitOver } from '~/data/visitors/visitor-standing'
import { Button, type ButtonProps } from '~/kit/buttons/button'
import { StepsFooter } from '~/kit/overlays/steps-footer'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { t } from '~/platform/texts/texts'

const { EditInvite, EditVisitor } = VisitorsEnums.GatekeeperPermission

export type VisitStep = Exclude<VisitAction, 'preview'> | 'confirm' | 'reject' | 'edit' | 'register'

interface Props {
  event: VisitorsEvent
  isPartyAttendee?: boolean
  hideEditButtons?: boolean
  /** What is on its way to the server. */
  busyWith: VisitStep | undefined
  onStep: (step: VisitStep) => void
}

/** What people can do about a visit, the next thing as the large button. */
export const VisitFooter = observer(function VisitFooter({ busyWith, onStep, ...visit }: Props) {
  const { next, others } = findSteps(visit)
  if (next.length + others.length === 0) return null
  const draw = ({ step, ...button }: Step, look: Partial<ButtonProps>) => (
    <Button key={step} {...look} {...button} loading={busyWith === step} onClick={() => onStep(step)} />
  )
  return (
    <StepsFooter next={next.length > 0 && next.map((step) => draw(step, { size: 'jumbo' }))}>
      {others.map((step) => draw(step, { category: 'blind' }))}
    </StepsFooter>
  )
})

interface Step extends Pick<ButtonProps, 'icon' | 'category' | 'isNegative' | 'children'> {
  step: VisitStep
}

function findSteps({ event, isPartyAttendee = false, hideEditButtons = false }: Omit<Props, 'busyWith' | 'onStep'>) {
  const isParty = event.visitors.length > 1
  const isAhead = !isVisitCancelled(event) && !isVisitOver(event)
  const canEditInvite = event.permissions.includes(EditInvite) && !hideEditButtons
  const isWaiting = isWaitingDropIn(event) && isAhead && canEditInvite
  const lacksAnswers = !isParty && event.visitors.some((visitor) => !isRegistered(visitor))
  const entries = eaVisitorsService
    .getVisitorContextMenu(event, isParty, isPartyAttendee)
    .filter(({ value }) => value !== 'preview' && value !== 'visitorportal')
    .filter(({ value }) => canEditInvite || (value !== 'cancel' && value !== 'delete'))
  const isCheckin = ({ value }: VisitMenuEntry) => value === 'checkin' || value === 'checkinParty'

  const next: Step[] = entries.filter(isCheckin).map((entry) => ({ ...toStep(entry), icon: LogIn }))
  if (isWaiting) {
    next.push({
      step: 'confirm',
      icon: Check,
      children: t('EMPLOYEEAPP.VISITORS.ACTIONS.CONFIRM', 'Confirm the visit'),
    })
  } else if (lacksAnswers && isAhead && canEditInvite && event.permissions.includes(EditVisitor)) {
    next.push({
      step: 'register',
      icon: ListChecks,
      children: t('EMPLOYEEAPP.VISITORS.ACTIONS.COMPLETE_REGISTRATION', 'Complete registration'),
    })
  }
  const others: Step[] = entries.filter((entry) => !isCheckin(entry)).map(toStep)
  if (canEditInvite && isAhead && !isPartyAttendee) {
    others.unshift({
      step: 'edit',
      category: 'secondary',
      children: t('EMPLOYEEAPP.VISITORS.ACTIONS.EDIT_VISIT', 'Edit visit'),
    })
  }
  if (isWaiting) {
    others.unshift({ step: 'reject', isNegative: true, children: t('EMPLOYEEAPP.VISITORS.ACTIONS.DENY', 'Deny') })
  }
  return { next, others }
}

const toStep = ({ value, label, isNegative }: VisitMenuEntry): Step => ({
  // The caller has taken out what only opens the visit.
  step: value === 'preview' ? 'edit' : value,
  isNegative,
  children: label,
})
