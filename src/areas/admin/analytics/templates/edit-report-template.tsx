/*
 * Edits a report template, or prepares a copy of one, in the same form. The template is read first
 * and turned into a draft, and the form, the columns, the locks and the settings all report
 * partial changes that are merged into it. The untouched first draft is kept beside it to tell
 * whether anything changed and to work out what to send. Saving a copy creates a new template from
 * the draft, while saving an edit reads the template again and patches just the differences.
 */
import { useEffect, useState } from 'react'
import type { ReportTemplate } from '~/data/reports/report'
import { reportingApiService } from '~/data/reports/reporting-api-service'
import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { ReadFirst } from '~/parts/editing/read-first'
import { SaveFooter } from '~/parts/editing/save-footer'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { t } from '~/platform/texts/texts'
import { AnlEditReportForm } from '../reports/edit-report-form'
import * as styles from '../reports/reports.css'
import { copyReportTemplate } from './copy-report-template'
import { createTemplateDraft, findLockedGap, findTemplateChanges, type ReportTemplateDraft } from './template-draft'
import { writeRules } from './template-people'
import { TemplatePeopleField } from './template-people-field'

type Props = DialogProps<'anlEditReportTemplate'>

/** Prepares a template: what it proposes, what of that authors may change, and who may use it. */
export default function EditReportTemplate(dialog: Props) {
  const { id, name } = dialog.resolve.model
  return (
    <ReadFirst
      title={name}
      read={() => reportingApiService.getReportTemplate(id)}
      failure={t('REPORTS.ERRORS.TEMPLATE', 'Error getting template. Please try again.')}
    >
      {(template) => <Editor {...dialog} template={template} />}
    </ReadFirst>
  )
}

function Editor({ template, resolve, close, dismiss, guard }: Props & { template: ReportTemplate }) {
  // A model without the flag means an edit of the template itself.
  const isCopy = resolve.model.isCopy === true
  // Created once and kept for the life of the editor. Both the test for changes and the patch
  // compare with it, so it must not be built anew from a later state.
  const [before] = useState(() => createTemplateDraft(template, isCopy))
  const [draft, setDraft] = useState(before)
  // Merges into the latest draft, not the one of this render, so two changes made before the next
  // render are both kept.
  const edit = (changes: Partial<ReportTemplateDraft>) => setDraft((earlier) => ({ ...earlier, ...changes }))
  // Compares contents, so typing a letter and deleting it again leaves the draft unchanged.
  const isDirty = !isDeepEqual(draft, before)
  // Asks before leaving while there are changes, and passes undefined to take the question away
  // once the draft equals its start again.
  useEffect(() => guard(isDirty ? askToLeave : undefined), [guard, isDirty])

  // A gap keeps the footer from counting the draft as changed, and so does a name of nothing but
  // spaces. A copy needs no edit to be saved, because it is new in itself.
  const gap = findLockedGap(draft)
  const save = async () => {
    // No second read is needed, as nothing existing is overwritten. The draft's description,
    // columns and people replace those of the source, while its type, id and parent stay and
    // settle the parent of the copy. The name is trimmed: ' Visits ' is stored as 'Visits'.
    if (isCopy) return copyDraft(template, draft)
    // Works out the patch against the template as it is now, with both drafts at hand to tell this
    // edit from what others have saved meanwhile.
    const current = await reportingApiService.getReportTemplate(template.id)
    return reportingApiService.patchReportTemplate(template.id, findTemplateChanges(current, { before, after: draft }))
  }
  return (
    <>
      <ModalHeader subtitle={template.serviceName}>
        {isCopy
          ? t('REPORTS.TEMPLATES.COPY_TITLE', 'Copy report template')
          : t('REPORTS.TEMPLATES.EDIT_TITLE', 'Edit report template')}
      </ModalHeader>
      <ModalBody isTall>
        <div className={styles.besideForm}>
          <AnlEditReportForm
            inputs={draft.inputs}
            onAnswer={(inputs) => edit({ inputs })}
            columns={draft.columns}
            onColumnsChange={(columns) => edit({ columns })}
            locks={{
              areColumnsLocked: draft.columnsState === 'Locked',
              // The form deals in true and false, the template in 'Locked' and 'Visible', the same
              // two words that its questions use.
              onColumnsLock: (areLocked) => edit({ columnsState: areLocked ? 'Locked' : 'Visible' }),
            }}
          />
          <AnlEditReportTemplateSettings draft={draft} onChange={edit} />
        </div>
      </ModalBody>
      <SaveFooter
        isChanged={(isCopy || isDirty) && draft.name.trim() !== '' && !gap}
        save={save}
        onSaved={() => close(true)}
        onCancel={() => void dismiss('cancel')}
        failure={
          isCopy
            ? t('REPORTS.ERRORS.COPY_TEMPLATE', 'There was an error copying the report template. Please try again.')
            : t('REPORTS.ERRORS.UPDATE_TEMPLATE', 'There was an error updating the report template. Please try again.')
        }
      />
    </>
  )
}

/** What people see of the template before they choose it, and who they are. */
const AnlEditReportTemplateSettings = ({
  draft: { name, description, targets },
  onChange,
}: {
  draft: ReportTemplateDraft
  /**
   * Receives just the fields that were touched; the caller merges them, so the rest of the draft
   * is kept.
   */
  onChange(changes: Partial<ReportTemplateDraft>): void
}) => (
  <div className={`${widerStack} ${styles.firstOnPhone}`}>
    <Input
      label={t('COMMON.LABELS.NAME', 'Name')}
      labelRequired
      maxLength={100}
      value={name}
      onChange={({ target }) => onChange({ name: target.value })}
    />
    <TextArea
      label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
      placeholder=""
      value={description}
      onChange={({ target }) => onChange({ description: target.value })}
    />
    <TemplatePeopleField value={targets} onChange={(people) => onChange({ targets: people })} />
  </div>
)

const copyDraft = (
  template: ReportTemplate,
  { name, description, columns, columnsState, inputs, targets }: ReportTemplateDraft,
) =>
  copyReportTemplate(
    { ...template, description, columns, rules: writeRules(targets) },
    name.trim(),
    inputs,
    columnsState,
  )
