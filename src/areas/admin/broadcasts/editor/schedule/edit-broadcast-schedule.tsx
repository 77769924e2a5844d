import { observer } from 'mobx-react-lite'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Switch } from '~/kit/fields/switch'
import { FoldingSection } from '~/kit/layout/folding-section'
import { wideStack } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { BroadcastEditor } from '../broadcast-editor'
import { BroadcastLinks } from './broadcast-links'
import { EndFields } from './end-fields'
import { listEndTypes } from './end-types'
import { PlannedTimeFields } from './planned-time-fields'

const { Immediate, Manual, Schedule } = BroadcastEnums.TriggerType

/** When a broadcast starts, and when it is over. */
export const EditBroadcastSchedule = observer(function EditBroadcastSchedule({ editor }: { editor: BroadcastEditor }) {
  const { schedule: time, edit } = editor.session
  const endTypeItems = listEndTypes(edit)
  const { start, end } = editor.findProblems()
  return (
    <>
      <RadioGroup
        label={t('BROADCASTS.SCHEDULE.STARTS', 'When does it start?')}
        options={[
          {
            value: Immediate,
            label: t('BROADCASTS.SCHEDULE.IMMEDIATE', 'At once'),
            hint: t('BROADCASTS.SCHEDULE.IMMEDIATE_HINT', 'As soon as you send it'),
          },
          {
            value: Schedule,
            label: t('BROADCASTS.SCHEDULE.PLANNED', 'At a planned time'),
            hint: t('BROADCASTS.SCHEDULE.PLANNED_HINT', 'Once, or again and again'),
          },
          {
            value: Manual,
            label: t('BROADCASTS.SCHEDULE.MANUAL', 'Manual'),
            hint: t('BROADCASTS.SCHEDULE.MANUAL_HINT', 'When somebody starts it here, or by its link'),
          },
        ]}
        value={time.triggerType}
        onChange={(triggerType) => change(time, { triggerType })}
      />
      {time.triggerType === Immediate && (
        <EndFields end={time.immediate} endTypeItems={endTypeItems} error={end} hasDay />
      )}
      {time.triggerType === Schedule && (
        <PlannedTimeFields
          plan={time.schedule}
          endTypeItems={endTypeItems}
          problems={{ start, end }}
          isNew={!editor.record}
          timesRun={editor.record?.schedule?.recurrence?.range?.numberOfTriggeredOccurrences}
        />
      )}
      <PublicStart editor={editor} />
    </>
  )
})

/** Who may start and stop it without this console. */
const PublicStart = observer(function PublicStart({ editor }: { editor: BroadcastEditor }) {
  const { apiTriggers, triggerType } = editor.session.schedule
  const { isTokenRequired, isPasscodeRequired, passcode } = apiTriggers
  const isMissing = isPasscodeRequired && !passcode.trim()
  return (
    <FoldingSection
      title={t('BROADCASTS.LINKS.TITLE', 'Start it by a link or a code')}
      summary={
        [
          isTokenRequired && t('BROADCASTS.LINKS.LOGIN', 'Only people who are signed in'),
          isPasscodeRequired && t('BROADCASTS.LINKS.WITH_PASSCODE', 'Only with the passcode'),
        ]
          .filter(Boolean)
          .join(' · ') || t('BROADCASTS.LINKS.OPEN', 'Everybody who has the link can')
      }
      isOpenAtFirst={triggerType === Manual || isMissing}
    >
      <div className={wideStack}>
        <Switch
          label={t('BROADCASTS.LINKS.LOGIN', 'Only people who are signed in')}
          checked={isTokenRequired}
          onChange={(isOn) => change(apiTriggers, { isTokenRequired: isOn })}
        />
        <Switch
          label={t('BROADCASTS.LINKS.PASSCODE', 'Ask for a passcode')}
          checked={isPasscodeRequired}
          onChange={(isOn) => change(apiTriggers, { isPasscodeRequired: isOn })}
        />
        {isPasscodeRequired && (
          <Input
            label={t('BROADCASTS.LINKS.PASSCODE_LABEL', 'Passcode')}
            labelRequired
            autoComplete="off"
            maxLength={100}
            value={passcode}
            error={isMissing && t('BROADCASTS.LINKS.PASSCODE_MISSING', 'Without a passcode, nobody could start it.')}
            onChange={({ target }) => change(apiTriggers, { passcode: target.value })}
          />
        )}
        {editor.record ? (
          <BroadcastLinks id={editor.record.id} title={editor.session.edit.title} />
        ) : (
          <p className={soft}>{t('BROADCASTS.LINKS.LATER', 'The links and the code are here once it is saved.')}</p>
        )}
      </div>
    </FoldingSection>
  )
})
