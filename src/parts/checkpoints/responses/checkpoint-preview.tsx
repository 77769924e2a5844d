import { useState } from 'react'
import { attendanceClient } from '~/data/reservations/people/attendance-client'
import { reservationHelper } from '~/data/reservations/reservation-helper'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { FormField } from '~/parts/forms/form-field'
import { OvFormRenderer } from '~/parts/forms/form-renderer'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import type { DialogProps } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { CheckpointBanner } from '../checkpoint-banner'
import { CheckpointContent } from '../checkpoint-content'
import { useDialogGuard } from '../dialog-guard'
import { CheckpointStatusText } from './checkpoint-status-text'
import { takeAnswers, toFields } from './response-fields'

/** What somebody has read, agreed to, answered or ordered. Some answers can be changed. */
export default function CheckpointPreview({ resolve, close, guard }: DialogProps<'checkpointPreview'>) {
  const { checkpoint, isEditing = false } = resolve.model
  const { reservationRule: rule, response } = checkpoint
  const [responses] = useState(() => response?.inputResponses ?? [])
  const [model] = useState(() => toFields(responses))
  const [changed, setChanged] = useState<FormField[]>()
  const [isSaving, setIsSaving] = useState(false)
  const hasChanges = changed !== undefined
  useDialogGuard(guard, hasChanges)

  async function save(): Promise<void> {
    if (!changed) {
      close()
      return
    }
    setIsSaving(true)
    const { status = ReservationEnums.CheckpointStatus.Pass } = checkpoint
    const inputResponses = takeAnswers(responses, changed)
    try {
      await attendanceClient.updateReservationCheckpointResponses({
        checkpointId: checkpoint.id,
        status,
        inputResponses,
      })
    } catch {
      setIsSaving(false)
      notificationHelper.showError()
      return
    }
    close()
  }

  const title = rule ? reservationHelper.getCheckpointName(rule) : ''
  return (
    <>
      <ModalHeader subtitle={<CheckpointStatusText checkpoint={checkpoint} />}>
        <span dir="auto">{title}</span>
      </ModalHeader>
      <ModalBody className={wideStack}>
        {rule && <CheckpointBanner rule={rule} />}
        {rule?.description && <p dir="auto">{rule.description}</p>}
        {rule && rule.type !== 'Form' && <CheckpointContent rule={rule} title={title} />}
        {response?.orderId && <ScreenBundleHost name="checkoutViewOnly" props={{ orderId: response.orderId }} />}
        {model.length > 0 && (
          <OvFormRenderer
            model={model}
            options={{ readOnly: !isEditing }}
            onChange={({ value }) => isEditing && setChanged(value)}
          />
        )}
        {rule?.type === 'Form' && model.length === 0 && (
          <p>{t('EMPLOYEEAPP.RESERVATIONS.LABELS.NO_ANSWERS', 'There are no answers.')}</p>
        )}
      </ModalBody>
      <ModalFooter>
        {isEditing ? (
          <Button loading={isSaving} onClick={() => void save()}>
            {t('COMMON.ACTIONS.SAVE', 'Save')}
          </Button>
        ) : (
          <Button category="blind" onClick={() => close()}>
            {t('COMMON.ACTIONS.DONE', 'Done')}
          </Button>
        )}
      </ModalFooter>
    </>
  )
}
