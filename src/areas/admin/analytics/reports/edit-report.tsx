import { CalendarClock, Ellipsis, LayoutTemplate, ListChecks } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { reportingApiService } from '~/data/reports/reporting-api-service'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { useSettledFirst } from '~/kit/fields/saved-together'
import { ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Menu } from '~/kit/overlays/menu'
import { ReadFirst } from '~/parts/editing/read-first'
import { StepBack, useStepGuard } from '~/parts/editing/step-back'
import { FooterNote, SteppedBody } from '~/parts/editing/stepped-body'
import type { DialogProps } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { copyReportTemplate } from '../templates/copy-report-template'
import { AnlEditReportForm } from './edit-report-form'
import { arrangeColumns, listEnabled } from './report-columns'
import { createReportEditor, type ReportEditor, type ReportStep, type StoredReport } from './report-editor'
import { ReportScheduleFields } from './report-schedule'
import { SelectReportTemplate } from './select-report-template'

/** Sets up a report step by step, or changes one that is there. */
export default function EditReport(dialog: DialogProps<'anlEditReport'>) {
  const { model } = dialog.resolve
  if (!model) return <Editor {...dialog} />
  return (
    <ReadFirst
      title={model.name}
      read={() => reportingApiService.getReportSchedule(model.id)}
      failure={t('REPORTS.ERRORS.REPORT', 'Error getting the report schedule')}
    >
      {(report) => (
        <ReadFirst
          title={report.name}
          read={() => reportingApiService.getReportTemplate(report.templateId)}
          failure={t('REPORTS.ERRORS.TEMPLATE', 'Error getting template. Please try again.')}
        >
          {(template) => <Editor {...dialog} stored={{ report, template }} />}
        </ReadFirst>
      )}
    </ReadFirst>
  )
}

const Editor = observer(function Editor({
  stored,
  close,
  dismiss,
  guard,
}: DialogProps<'anlEditReport'> & { stored?: StoredReport }) {
  const [editor] = useState(() => createReportEditor(stored))
  const { step, isSaving, draft } = editor.state
  const [previous, next] = [editor.findPrevious(), editor.findNext()]
  const isDirty = editor.isDirty()
  useStepGuard(guard, isDirty, editor.isNew ? previous : undefined, editor.goTo)

  const goTo = useSettledFirst(editor.goTo)

  const save = async () => {
    if (await editor.save()) close()
  }
  const act = useSettledFirst((action: string) => {
    if (action === 'saveTemplate') return saveAsTemplate(editor)
    editor.download()
    return save()
  })
  return (
    <>
      <ModalHeader>{stored?.report.name ?? t('REPORTS.ACTIONS.NEW', 'New report')}</ModalHeader>
      <SteppedBody
        steps={editor.listSteps().map((value) => ({ ...describeStep(value), value, disabled: !editor.isOpen(value) }))}
        current={step}
        isNew={editor.isNew}
        isBusy={isSaving}
        onChoose={editor.goTo}
      >
        <CurrentStep editor={editor} />
      </SteppedBody>
      <ModalFooter>
        <FooterNote>{sayWhatIsMissing(editor)}</FooterNote>
        <StepBack
          onPrevious={previous && (() => editor.goTo(previous))}
          disabled={isSaving}
          onCancel={() => void dismiss('cancel')}
        />
        {next && (
          <Button
            category={editor.isNew ? 'primary' : 'secondary'}
            disabled={!editor.isOpen(next)}
            onClick={() => goTo(next)}
          >
            {t('COMMON.ACTIONS.NEXT', 'Next')}
          </Button>
        )}
        {/* Who only adds somebody needn't go through all of it. */}
        {(!next || !editor.isNew) && draft && (
          <>
            <Menu
              title={t('COMMON.LABELS.MORE', 'More')}
              items={getMoreActions()}
              // An open menu would keep the focus from the fields below it.
              onAction={(action) => requestAnimationFrame(() => act(action))}
            >
              <IconButton
                category="iconNeutral"
                icon={Ellipsis}
                iconA11yMessage={t('COMMON.LABELS.MORE', 'More')}
                disabled={!editor.canSave()}
              />
            </Menu>
            <Button loading={isSaving} disabled={!editor.canSave()} onClick={() => void save()}>
              {t('COMMON.ACTIONS.SAVE', 'Save')}
            </Button>
          </>
        )}
      </ModalFooter>
    </>
  )
})

const CurrentStep = observer(function CurrentStep({ editor }: { editor: ReportEditor }) {
  const { step, template, draft, inputs } = editor.state
  if (step === 'type' || !template || !draft) return <SelectReportTemplate editor={editor} />
  if (step === 'schedule') return <ReportScheduleFields draft={draft} />
  return (
    <AnlEditReportForm
      inputs={inputs}
      onAnswer={editor.answer}
      columns={arrangeColumns(template, draft.reportRequest.columns)}
      onColumnsChange={(columns) => editor.chooseColumns(listEnabled(columns))}
      hidesColumns={template.columnsState === 'Locked'}
    />
  )
})

const describeStep = (step: ReportStep) =>
  ({
    type: { label: t('REPORTS.STEPS.TEMPLATE', 'Template'), icon: LayoutTemplate },
    edit: { label: t('REPORTS.STEPS.CONTENT', 'Content'), icon: ListChecks },
    schedule: { label: t('REPORTS.STEPS.SCHEDULE', 'When and for whom'), icon: CalendarClock },
  })[step]

const getMoreActions = () => [
  { value: 'download', label: t('REPORTS.ACTIONS.SAVE_AND_DOWNLOAD', 'Save and download') },
  ...(permissionHelper.isAccountOwner()
    ? [{ value: 'saveTemplate', label: t('REPORTS.ACTIONS.SAVE_TEMPLATE', 'Save as Template') }]
    : []),
]

function sayWhatIsMissing(editor: ReportEditor): string | undefined {
  const gap = editor.findGap()
  return gap && t('REPORTS.EDITOR.GAP', 'Something is missing: {{question}}', { question: gap })
}

/** The report stays open, with all that somebody has changed in it. */
async function saveAsTemplate({ state }: ReportEditor): Promise<void> {
  const { template, draft, inputs } = state
  if (!template || !draft) return
  const name = await modalHelper
    .openRenameModal({
      name: `${draft.name} Template`,
      options: {
        title: t('REPORTS.TEMPLATES.NAME', 'Name Report Template'),
        placeholder: t('REPORTS.TEMPLATES.NAME_PLACEHOLDER', 'Enter template name'),
        callback: (typed) =>
          copyReportTemplate(
            { ...template, columns: arrangeColumns(template, draft.reportRequest.columns) },
            typed.trim(),
            // Whoever builds on it may change all of it.
            inputs.map((input) => ({ ...input, locked: false })),
          ).then(undefined, () =>
            Promise.reject(
              t('REPORTS.ERRORS.SAVE_TEMPLATE', 'There was an error saving the report template. Please try again.'),
            ),
          ),
      },
    })
    .catch(() => undefined)
  if (name) notificationHelper.showSuccess(t('REPORTS.TEMPLATES.MADE', 'The template is saved.'))
}
