import { observer } from 'mobx-react-lite'
import { useEffect, useId, useRef, useState } from 'react'
import { isDeepEqual } from '~/platform/equality'
import { FormInput } from './form-input'
import type { FormField } from './form-field'
import * as styles from './form-renderer.css'
import { createFormStore, type FormReport } from './form-store'

export interface FormRendererProps {
  /** A list that says something new starts the form afresh; what `onChange` has handed over doesn't, nor a copy of it. */
  model: readonly FormField[]
  options?: {
    readOnly?: boolean
    /** When errors show: as people leave each field, or only when the host has checked the form. */
    errorOn?: 'leave' | 'check'
    /** Adds a lock to each field, for those who prepare a form for others. */
    isLockable?: boolean
  }
  id?: string
  /** Gets copies of all fields, with their answers, after every change. */
  onChange?: (report: FormReport) => void
  onApiReady?: (api: FormApi) => void
}

export interface FormApi {
  /** Shows what is wrong in every field, and answers whether there is anything. Call it before saving. */
  checkError: () => boolean
  /** Shows at a field why the server didn't take its answer. */
  showRefusal: (id: string, reason: string) => void
  /** Leads to a question, for people to answer it. */
  goTo: (id: string) => void
}

/**
 * Questions that are only known when the page runs, as a form.
 *
 *     <OvFormRenderer model={fields} onChange={({ value, isValid }) => …} onApiReady={(api) => (form.current = api)} />
 */
export const OvFormRenderer = observer(function OvFormRenderer({
  model,
  options = {},
  id,
  onChange,
  onApiReady,
}: FormRendererProps) {
  const ownId = useId()
  const componentId = id ?? ownId
  const isReadOnly = options.readOnly === true
  const [form, setForm] = useState(() => createFormStore(model, isReadOnly))
  const [given, setGiven] = useState(model)
  const [reported, setReported] = useState(model)
  if (model !== given) {
    setGiven(model)
    // Hosts keep the fields in records of their own, so they come back as other objects.
    if (!isDeepEqual(model, reported) && !isDeepEqual(model, given)) {
      setReported(model)
      setForm(createFormStore(model, isReadOnly))
    }
  }

  const element = useRef<HTMLDivElement>(null)
  const newest = useRef({ form, onApiReady })
  useEffect(() => {
    newest.current = { form, onApiReady }
  })
  useEffect(() => {
    const showErrors = () => requestAnimationFrame(() => focusIn(element.current, '[data-error]'))
    newest.current.onApiReady?.({
      checkError() {
        const hasError = newest.current.form.checkForHost()
        if (hasError) showErrors()
        return hasError
      },
      showRefusal(id, reason) {
        newest.current.form.refuse(id, reason)
        showErrors()
      },
      goTo: (id) => focusIn(element.current, `[data-field="${CSS.escape(id)}"]`),
    })
  }, [])

  const report = () => {
    const news = form.report()
    setReported(news.value)
    onChange?.(news)
  }
  return (
    <div ref={element} id={componentId} className={styles.form}>
      {form.inputs
        .filter(({ isHidden = false }) => !isHidden)
        .map((input) => (
          <FormInput
            key={input.id}
            id={`${componentId}-${input.id}`}
            form={form}
            input={input}
            isReadOnly={isReadOnly}
            showsErrorsEarly={options.errorOn !== 'check'}
            isLockable={options.isLockable}
            onChange={report}
          />
        ))}
    </div>
  )
})

function focusIn(form: HTMLElement | null, question: string) {
  const field = form?.querySelector<HTMLElement>(question)
  field
    ?.querySelector<HTMLElement>('input:enabled, textarea:enabled, button:enabled:not([aria-pressed]), [tabindex="0"]')
    ?.focus()
}
