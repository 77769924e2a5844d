import { observer } from 'mobx-react-lite'
import { reservationHelper } from '~/data/reservations/reservation-helper'
import type { ServerCheckpoint as Checkpoint } from '~/data/reservations/rules/checkpoint'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { Button } from '~/kit/buttons/button'
import { BannerAlert } from '~/kit/media/banner-alert'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import { CheckpointBanner } from './checkpoint-banner'
import { canReport, CheckpointContent } from './checkpoint-content'
import { isOrder } from './find-steps'
import { OrderChoice } from './order/order-choice'
import { ServiceOrderForm } from './order/service-order-form'
import { type SetGuard, useDialogGuard } from './dialog-guard'
import type { CheckpointStore } from './checkpoint-store'

/** The current step of a dialog. */
export const CheckpointSteps = observer(function CheckpointSteps({
  store,
  reservationId,
  guard,
}: Props & { reservationId?: string; guard: SetGuard }) {
  const { current, hasFailed, hasChosenMenus, isBusy } = store.progress
  const rule = current?.reservationRule
  if (hasFailed) return <FailedStep store={store} />
  if (!rule) return <NothingToDo store={store} />
  if (!isOrder(current)) return <Step key={current.id} store={store} checkpoint={current} rule={rule} guard={guard} />
  return hasChosenMenus ? (
    <ServiceOrderForm
      key={current.id}
      reservationId={reservationId}
      checkpoint={current}
      rule={rule}
      guard={guard}
      onLater={store.end}
      onOrder={store.onConfirmOrder}
    />
  ) : (
    <OrderChoice
      menus={store.openMenus()}
      isOptional={store.canGoWithout()}
      isBusy={isBusy}
      onOrderFoodModalChange={store.onOrderFoodModalChange}
    />
  )
})

interface Props {
  store: CheckpointStore
}

const Step = observer(function Step({
  store,
  checkpoint,
  rule,
  guard,
}: Props & { checkpoint: Checkpoint; rule: ReservationRule; guard: SetGuard }) {
  const { steps, index, unsaved } = store.progress
  useDialogGuard(guard, unsaved?.inputResponses !== undefined)
  const title = reservationHelper.getCheckpointName(rule)
  const place = checkpoint.resource?.name
  const position =
    steps.length > 1 &&
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINT_POSITION', '{{number}} of {{count}}', {
      number: index + 1,
      count: steps.length,
    })
  return (
    <>
      <ModalHeader subtitle={[place, position].filter(Boolean).join(' · ')}>
        <span dir="auto">{title}</span>
      </ModalHeader>
      <ModalBody className={wideStack}>
        <CheckpointBanner rule={rule} />
        {rule.description && <p dir="auto">{rule.description}</p>}
        <CheckpointContent rule={rule} title={title} onReport={(report) => void store.answer(report)} />
        {unsaved && rule.type === 'Form' && (
          <BannerAlert
            type="negative"
            message={t(
              'EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINT_UNSAVED',
              'Your answer isn’t saved yet. Please try again.',
            )}
          />
        )}
      </ModalBody>
      <StepButtons store={store} rule={rule} />
    </>
  )
})

const StepButtons = observer(function StepButtons({ store, rule }: Props & { rule: ReservationRule }) {
  const { isBusy: loading, unsaved } = store.progress
  const pass = { loading, onClick: () => void store.pass() }
  const refuse = { category: 'blind', disabled: loading } as const
  if (rule.type === 'Consent') {
    return (
      <ModalFooter>
        <Button {...refuse} onClick={() => void store.refuse('consent')}>
          {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.DECLINE_CONSENT', 'Decline')}
        </Button>
        <Button {...pass}>{t('COMMON.ACTIONS.ACCEPT', 'Accept')}</Button>
      </ModalFooter>
    )
  }
  if (rule.type === 'Form') {
    return (
      <ModalFooter>
        <Button {...refuse} onClick={() => void store.refuse('form')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        {unsaved ? (
          <Button loading={loading} onClick={() => void store.answer(unsaved)}>
            {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
          </Button>
        ) : (
          !canReport(rule) && <Button {...pass}>{t('COMMON.ACTIONS.DONE', 'Done')}</Button>
        )}
      </ModalFooter>
    )
  }
  return (
    <ModalFooter>
      <Button {...pass}>{t('COMMON.ACTIONS.GOT_IT', 'Got it')}</Button>
    </ModalFooter>
  )
})

const FailedStep = observer(function FailedStep({ store }: Props) {
  return (
    <>
      <ModalHeader showCloseButton={false}>
        {t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINT_FAILED', 'Checkpoint Failed')}
      </ModalHeader>
      <ModalBody>
        <p>
          {store.isOrganizer
            ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINT_FAILED_ORGANIZER', 'You can’t use the place without it.')
            : t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINT_FAILED_ATTENDEE', 'You can’t take part without it.')}
        </p>
      </ModalBody>
      <ModalFooter>
        <Button loading={store.progress.isBusy} onClick={store.end}>
          {t('COMMON.ACTIONS.CLOSE', 'Close')}
        </Button>
      </ModalFooter>
    </>
  )
})

/** Somebody has done it elsewhere, or its time is over. */
const NothingToDo = ({ store }: Props) => (
  <>
    <ModalHeader showCloseButton={false}>
      {t('EMPLOYEEAPP.RESERVATIONS.LABELS.NO_CHECKPOINTS', 'Nothing to do right now')}
    </ModalHeader>
    <ModalFooter>
      <Button onClick={store.end}>{t('COMMON.ACTIONS.CLOSE', 'Close')}</Button>
    </ModalFooter>
  </>
)
