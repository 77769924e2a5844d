import { useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { Visitor } from '~/data/visitors/visitor'
import { takeVisitorChanges } from '~/data/visitors/visitor-form'
import type { VisitorConfig } from '~/data/visitors/visitor-settings'
import { Button } from '~/kit/buttons/button'
import { pushToEnd, wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import type { FormField } from '~/parts/forms/form-field'
import { type FormApi, OvFormRenderer } from '~/parts/forms/form-renderer'
import { addLayer } from '~/platform/layers'
import { askToLeave, guardChanges } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { createFailureMessage } from '~/platform/toasts'
import { prepareOwnQuestions } from './own-questions'

interface Props {
  visitor: Visitor
  /** For the place and the type of visitor. */
  config: Pick<VisitorConfig, 'visitorFields'>
  /** To try it out: nothing is stored, and nobody is asked about it. */
  options?: { isTrial?: boolean }
  onCancel?: () => void
  onSave?: (visitor: Visitor | null) => void
}

/** What visitors tell of themselves before they come. Only what they change is sent. */
export function GuestsVisitorsPreregistrationForm({
  visitor,
  config,
  options: { isTrial = false } = {},
  onCancel,
  onSave,
}: Props) {
  const [formInputs] = useState(() => prepareOwnQuestions(visitor, config.visitorFields))
  const [answers, setAnswers] = useState<readonly FormField[]>(formInputs)
  const [isSaving, setIsSaving] = useState(false)
  const form = useRef<FormApi>(undefined)
  const change = takeVisitorChanges(formInputs, answers)
  const isDirty = !isTrial && Object.keys(change).length > 0
  // Whose link is over hears of it when they save, and mustn't be asked whether to go on.
  const isGuarded = isDirty && !isSaving
  useEffect(() => (isGuarded ? guardChanges(() => true) : undefined), [isGuarded])

  /** Back on a phone leads to the page before the form, too. */
  async function cancel(): Promise<void> {
    if (!isDirty || (await askToLeave())) onCancel?.()
  }
  const layer = useId()
  const leave = useEffectEvent(() => void cancel())
  useEffect(() => (isTrial ? undefined : addLayer(layer, () => leave(), true)), [isTrial, layer])

  async function saveClick(): Promise<void> {
    if (form.current?.checkError()) return
    setIsSaving(true)
    failureMessage.clear()
    try {
      onSave?.(await eaVisitorsService.patchVisitor({ id: visitor.id, ...change }))
    } catch {
      setIsSaving(false)
      failureMessage.show(
        t('GUESTS.REGISTRATION.NOT_SAVED', 'Failed to save the registration details. Please try again.'),
      )
    }
  }

  return (
    <div className={wideStack}>
      <OvFormRenderer
        model={formInputs}
        options={{ readOnly: isSaving }}
        onApiReady={(api) => (form.current = api)}
        onChange={({ value }) => setAnswers(value)}
      />
      {!isTrial && (
        <div className={wrappingRow}>
          <Button category="blind" className={pushToEnd} disabled={isSaving} onClick={() => void cancel()}>
            {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
          </Button>
          <Button loading={isSaving} onClick={() => void saveClick()}>
            {t('GUESTS.REGISTRATION.SAVE', 'Save my details')}
          </Button>
        </div>
      )}
    </div>
  )
}

const failureMessage = createFailureMessage()
