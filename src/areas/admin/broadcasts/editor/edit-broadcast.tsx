import { CalendarClock, Check, History, Megaphone, Users } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { isRunning } from '~/data/broadcasts/settle-running'
import { Button } from '~/kit/buttons/button'
import { useSettledFirst } from '~/kit/fields/saved-together'
import { ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { ReadFirst } from '~/parts/editing/read-first'
import { useStepGuard } from '~/parts/editing/step-back'
import { FooterNote, SteppedBody } from '~/parts/editing/stepped-body'
import type { DialogProps } from '~/platform/dialogs'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { t } from '~/platform/texts/texts'
import { type BroadcastEditor, createBroadcastEditor, type EditorStep, readOpening } from './broadcast-editor'
import { EditBroadcastEdit } from './content/edit-broadcast-edit'
import { BroadcastRuns } from './history/broadcast-runs'
import { BroadcastRun } from './history/broadcast-run'
import { StoredBroadcast } from './history/stored-broadcast'
import { EditBroadcastSchedule } from './schedule/edit-broadcast-schedule'
import { EditBroadcastSummary } from './summary/edit-broadcast-summary'
import { EditBroadcastTargets } from './targets/edit-broadcast-targets'

/** Makes a broadcast, changes one, or shows one of its runs. */
export default function EditBroadcast(dialog: DialogProps<'editBroadcast'>) {
  const { model, options = {} } = dialog.resolve
  if (model && 'broadcastId' in model) return <BroadcastRun run={model} onClose={() => void dialog.dismiss('cancel')} />
  return (
    <ReadFirst
      title={t('BROADCASTS.EDITOR.EDIT', 'Edit broadcast')}
      read={() => readOpening(model?.id, options.location)}
      failure={t('BROADCASTS.EDITOR.NOT_READ', 'Failed to retrieve broadcast')}
    >
      {(opening) =>
        mayChange(opening.record) ? (
          <Editor {...dialog} createEditor={() => createBroadcastEditor(opening, options.tab)} />
        ) : (
          <StoredBroadcast record={opening.record} onClose={() => void dialog.dismiss('cancel')} />
        )
      }
    </ReadFirst>
  )
}

const { Update, Patch } = BroadcastEnums.Operations

const mayChange = (record: BroadcastEditor['record']) =>
  !record?.allowedOperations || [Update, Patch].some((operation) => record.allowedOperations?.includes(operation))

interface Props extends DialogProps<'editBroadcast'> {
  createEditor(): BroadcastEditor
}

const Editor = observer(function Editor({ createEditor, close, dismiss, guard }: Props) {
  const [editor] = useState(createEditor)
  const { state, steps, record } = editor
  const { step, isSaving, isProcessing } = state
  const place = steps.indexOf(step)
  const [previous, next] = [steps[place - 1], steps[place + 1]]
  const isDirty = editor.isDirty()
  useStepGuard(guard, isDirty, isDirty && !record ? previous : undefined, editor.goTo)

  const goTo = useSettledFirst(editor.goTo)
  const isLast = step === 'summary'
  const save = async () => {
    if (await editor.save()) close(true)
  }
  return (
    <>
      <ModalHeader subtitle={editor.location.name || undefined}>
        {record
          ? record.content?.title || t('BROADCASTS.EDITOR.EDIT', 'Edit broadcast')
          : t('BROADCASTS.EDITOR.NEW', 'New broadcast')}
      </ModalHeader>
      <SteppedBody
        steps={steps.map((value) => ({ ...describeStep(value), value, disabled: !editor.isTabEnabled(value) }))}
        current={step}
        isNew={!record}
        isBusy={isSaving}
        onChoose={editor.goTo}
      >
        <CurrentStep editor={editor} />
      </SteppedBody>
      <ModalFooter>
        <FooterNote>
          {isProcessing && t('BROADCASTS.EDITOR.FILES_COMING', 'Your files are on their way.')}
          {isLast && sayWhatHappens(editor)}
        </FooterNote>
        {previous && step !== 'history' ? (
          <Button category="blind" disabled={isSaving || isProcessing} onClick={() => goTo(previous)}>
            {t('COMMON.ACTIONS.PREVIOUS', 'Previous')}
          </Button>
        ) : (
          <Button category="blind" onClick={() => void dismiss('cancel')}>
            {step === 'history' ? t('COMMON.ACTIONS.CLOSE', 'Close') : t('COMMON.ACTIONS.CANCEL', 'Cancel')}
          </Button>
        )}
        {isLast ? (
          // Nobody sends it with Enter.
          <Button
            type="button"
            loading={isSaving}
            disabled={editor.findGap('summary') !== undefined}
            onClick={() => void save()}
          >
            {nameSaving(editor)}
          </Button>
        ) : (
          next &&
          step !== 'history' && (
            <Button disabled={editor.findGap(step) !== undefined} onClick={() => editor.goTo(next)}>
              {t('COMMON.ACTIONS.NEXT', 'Next')}
            </Button>
          )
        )}
      </ModalFooter>
    </>
  )
})

const describeStep = (step: EditorStep) =>
  ({
    edit: { label: t('BROADCASTS.EDITOR.CONTENT', 'Content'), icon: Megaphone },
    targets: { label: t('BROADCASTS.EDITOR.TARGETS', 'Targets'), icon: Users },
    schedule: { label: t('BROADCASTS.EDITOR.SCHEDULE', 'Schedule'), icon: CalendarClock },
    summary: { label: t('BROADCASTS.EDITOR.SUMMARY', 'Summary'), icon: Check },
    history: { label: t('BROADCASTS.EDITOR.HISTORY', 'History'), icon: History },
  })[step]

function CurrentStep({ editor }: { editor: BroadcastEditor }) {
  const { session, state, record, location } = editor
  switch (state.step) {
    case 'edit':
      return <EditBroadcastEdit editor={editor} />
    case 'targets':
      return <EditBroadcastTargets targets={session.targets} location={location} permissions={state.permissions} />
    case 'schedule':
      return <EditBroadcastSchedule editor={editor} />
    case 'summary':
      return <EditBroadcastSummary editor={editor} />
    case 'history':
      return record && <BroadcastRuns broadcastId={record.id} />
  }
}

const { Manual, Schedule } = BroadcastEnums.TriggerType

function nameSaving(editor: BroadcastEditor): string {
  if (editor.isSentAtOnce()) return t('BROADCASTS.ACTIONS.SEND_NOW', 'Send now')
  return !editor.record && editor.session.schedule.triggerType === Schedule
    ? t('BROADCASTS.ACTIONS.PLAN', 'Plan')
    : t('COMMON.ACTIONS.SAVE', 'Save')
}

function sayWhatHappens(editor: BroadcastEditor): string {
  const { record, session } = editor
  const { triggerType } = session.schedule
  const gap = editor.findGap('summary')
  if (gap) {
    const texts = {
      edit: t('BROADCASTS.EDITOR.GAP_CONTENT', 'Something is missing under Content.'),
      targets: t('BROADCASTS.EDITOR.GAP_TARGETS', 'Something is missing under Targets.'),
      schedule: t('BROADCASTS.EDITOR.GAP_SCHEDULE', 'Something is missing under Schedule.'),
    }
    return texts[gap]
  }
  if (record && isRunning(record)) {
    return t('BROADCASTS.EDITOR.IS_RUNNING', 'It is running: your changes show at once.')
  }
  if (triggerType === Schedule) return t('BROADCASTS.EDITOR.STARTS_ITSELF', 'It starts by itself at its time.')
  if (record) return t('BROADCASTS.EDITOR.SENDS_NOTHING', 'Saving your changes sends nothing.')
  return triggerType === Manual
    ? t('BROADCASTS.EDITOR.WAITS', 'It waits until somebody starts it.')
    : t('BROADCASTS.EDITOR.GOES_OUT', 'It goes out at once.')
}
