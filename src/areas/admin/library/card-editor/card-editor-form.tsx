import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { type CardPanel, type CardSchemaInput, isPanel } from '~/data/cards/card'
import { useLeaving } from '~/kit/layout/use-leaving'
import { FailsAlone } from '~/kit/overlays/error-boundary'
import { t } from '~/platform/texts/texts'
import { findCardField } from '../card-inputs/card-field'
import * as styles from './card-editor.css'
import type { CardForm } from './card-form'
import { getImagePrompt } from './texts-of-card'

/** The fields of a card, in the panels of its template. */
export const ClmCardEditorForm = observer(function ClmCardEditorForm({ form }: { form: CardForm }) {
  return (
    <>
      {!form.isCustomDataValid && (
        <p role="status" className={styles.remark}>
          {t('LIBRARY.CARDS.ASKS_ITSELF', 'The card itself still needs something: look at its preview.')}
        </p>
      )}
      {form.panels.map((panel) => (
        <Panel key={panel.key} panel={panel} form={form} />
      ))}
    </>
  )
})

interface PanelProps {
  panel: CardPanel
  form: CardForm
}

const Panel = observer(function Panel({ panel, form }: PanelProps) {
  if (!form.isPanelInputVisible(panel)) return null
  const entries = panel.inputs.map((entry) =>
    isPanel(entry) ? (
      <Panel key={`panel ${entry.key}`} panel={entry} form={form} />
    ) : (
      form.isShown(entry) && (
        <FailsAlone key={`${entry.name} ${form.timesRestored}`} record={entry}>
          <Entry schema={entry} form={form} />
        </FailsAlone>
      )
    ),
  )
  if (!panel.label) return <div className={styles.panel}>{entries}</div>
  return (
    <fieldset className={styles.panel}>
      <legend className={styles.legend}>{panel.label}</legend>
      {entries}
    </fieldset>
  )
})

/** Only the field in which somebody writes is drawn again. */
const Entry = observer(function Entry({ schema, form }: { schema: CardSchemaInput; form: CardForm }) {
  const [Field] = useState(() => findCardField(schema.type))
  const [isTouched, setIsTouched] = useState(false)
  const leaving = useLeaving(() => setIsTouched(true))
  const { value, style } = form.findInput(schema.name) ?? {}
  const change = (changes: { value?: unknown; style?: unknown }) => {
    setIsTouched(true)
    form.onInputChange(schema, changes)
  }
  // Nobody could end what a field that has gone still waits for.
  useEffect(() => () => form.setProcessing(schema.name, false), [form, schema])
  if (!Field) return null
  return (
    <div {...leaving}>
      <Field
        schema={schema}
        inputValue={value}
        inputStyle={style}
        label={schema.label ?? schema.name}
        labelRequired={schema.validation?.required}
        // Nobody has done wrong who hasn't begun.
        error={isTouched ? form.errors.get(schema.name) : undefined}
        customFonts={form.customFonts}
        imagePrompt={getImagePrompt(form.model, schema.name)}
        onChange={(next) => change({ value: next })}
        onStyleChange={(next) => change({ style: next })}
        onProcessing={(isProcessing) => form.setProcessing(schema.name, isProcessing)}
      />
    </div>
  )
})
