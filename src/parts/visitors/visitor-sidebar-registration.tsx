import { observer } from 'mobx-react-lite'
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { Visitor, VisitorChange } from '~/data/visitors/visitor'
import { getIncompleteRequiredFields, takeVisitorChanges } from '~/data/visitors/visitor-form'
import type { VisitorQuestion } from '~/data/visitors/visitor-settings'
import { Button } from '~/kit/buttons/button'
import { TextButton } from '~/kit/buttons/text-button'
import { pushToEnd, row, wideStack } from '~/kit/styles/arranging.css'
import type { FormField } from '~/parts/forms/form-field'
import { type FormApi, OvFormRenderer } from '~/parts/forms/form-renderer'
import { isDeepEqual } from '~/platform/equality'
import { isConflict } from '~/platform/requests/request-service'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { createFailureMessage } from '~/platform/toasts'
import { prepareRegistration } from './registration-fields'
import * as styles from './visitor-sidebar-registration.css'

interface Registration {
  visitor: Visitor
  /** Of the place and the type of visitor: `visitorsApiService.getConfiguration`. */
  visitorFields: readonly VisitorQuestion[]
}

interface Props {
  /** One that says something new starts the form afresh, unless somebody is changing it. */
  model: Registration
  options?: {
    readOnly?: boolean
    /** Names above the questions which the visitor still has to answer. */
    showMissing?: boolean
  }
  /** Whether there is something to lose. Ask before the drawer closes. */
  onIsDirty?: (isDirty: boolean) => void
  onSaved?: () => void
  ref?: Ref<RegistrationApi>
}

export interface RegistrationApi {
  /** Leads to the first required question that nobody has answered. Once all are, it saves the answers, and settles then. */
  complete(): Promise<void> | void
  /** Puts back what was saved. */
  dropChanges(): void
}

/** Who a visitor is and what they have answered. Only what somebody changes is sent. */
export const VisitorSidebarRegistration = observer(function VisitorSidebarRegistration({
  model,
  options = {},
  onIsDirty,
  onSaved,
  ref,
}: Props) {
  const [shown, setShown] = useState(model)
  const [saved, setSaved] = useState(() => prepareRegistration(model.visitor, model.visitorFields))
  const [fields, setFields] = useState<readonly FormField[]>(saved)
  const [round, setRound] = useState(0)
  const [isSaving, setIsSaving] = useState(false)
  const form = useRef<FormApi>(undefined)

  const missing = options.showMissing ? findOwed(saved, model.visitorFields) : []
  const change = takeVisitorChanges(saved, fields)
  const isDirty = Object.keys(change).length > 0

  useImperativeHandle(ref, () => ({
    complete() {
      const [open] = findOwed(fields, model.visitorFields)
      if (open) return form.current?.goTo(open.id)
      if (isDirty && !isSaving) return save()
    },
    dropChanges,
  }))

  const start = (from: FormField[]) => {
    setSaved(from)
    setFields(from)
    setRound(round + 1)
  }
  function dropChanges(): void {
    start(saved)
    onIsDirty?.(false)
  }
  if (model !== shown && (!isDirty || model.visitor.id !== shown.visitor.id)) {
    setShown(model)
    if (!isDeepEqual(model, shown)) start(prepareRegistration(model.visitor, model.visitorFields))
  }

  async function save(): Promise<void> {
    if (form.current?.checkError()) return
    setIsSaving(true)
    failureMessage.clear()
    try {
      await eaVisitorsService.patchVisitor({ id: model.visitor.id, ...change })
      setSaved([...fields])
      onIsDirty?.(false)
      onSaved?.()
    } catch (failure) {
      complain(failure, change, form.current)
    } finally {
      setIsSaving(false)
    }
  }

  return (
    <div className={wideStack}>
      {missing[0] && (
        <TextButton className={styles.missing} onClick={() => form.current?.goTo(missing[0]?.id ?? '')}>
          {t('EMPLOYEEAPP.VISITORS.LABELS.STILL_MISSING', 'Still missing: {{names}}', {
            names: listFacts(missing.map(({ displayName }) => displayName)),
          })}
        </TextButton>
      )}
      <OvFormRenderer
        key={round}
        model={saved}
        options={{ readOnly: options.readOnly === true || isSaving }}
        onApiReady={(api) => (form.current = api)}
        onChange={({ value }) => {
          setFields(value)
          onIsDirty?.(Object.keys(takeVisitorChanges(saved, value)).length > 0)
        }}
      />
      {(isDirty || isSaving) && (
        <div className={row}>
          <Button category="blind" className={pushToEnd} disabled={isSaving} onClick={dropChanges}>
            {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
          </Button>
          <Button loading={isSaving} onClick={() => void save()}>
            {t('COMMON.ACTIONS.SAVE', 'Save')}
          </Button>
        </div>
      )}
    </div>
  )
})

/** Those who look after a visitor needn't have the answers that the visitor owes, so the form itself asks for few. */
function findOwed(fields: readonly FormField[], asked: readonly VisitorQuestion[]): FormField[] {
  const isOwed = (id: string) => asked.some((question) => question.id === id && question.isRequired)
  return getIncompleteRequiredFields(fields.map((field) => ({ ...field, isRequired: isOwed(field.id) })))
}

const failureMessage = createFailureMessage()

function complain(failure: unknown, { email }: VisitorChange, form: FormApi | undefined): void {
  if (email && isConflict(failure)) {
    form?.showRefusal(
      'email',
      t('EMPLOYEEAPP.VISITORS.LABELS.ADDRESS_TAKEN', 'A visitor with the email address {{email}} already exist.', {
        email,
      }),
    )
    return
  }
  failureMessage.show(
    t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_UPDATE_ERROR', 'Failed to update the visitor. Please try again.'),
  )
}
