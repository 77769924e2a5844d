import { observer } from 'mobx-react-lite'
import { ChoiceListEditor } from '~/kit/fields/choice-list-editor'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { createOption } from '../draft'
import { useShareboxContext } from '../sharebox-context'
import { TitleField } from '../title-field'
import { PollDurationSelect } from './poll-duration-select'

/** A poll: what it asks, and what people can choose. */
export const PollComposerContainer = observer(function PollComposerContainer() {
  const { poll } = useShareboxContext().sharebox.post
  return (
    <>
      <TitleField
        label={t('EMPLOYEEAPP.SHAREBOX.LABELS.QUESTION', 'Your question')}
        placeholder={t('EMPLOYEEAPP.SHAREBOX.LABELS.POLL_DESC', 'What should people decide?')}
      />
      <ChoiceListEditor
        type="radio"
        label={t('EMPLOYEEAPP.SHAREBOX.LABELS.POLL_OPTIONS', 'Choices')}
        choices={poll.options}
        // Votes belong to the ids, so a corrected option keeps its own.
        onChange={(options) => change(poll, { options: options.map((one) => ({ ...createOption(), ...one })) })}
      />
      <PollDurationSelect pollLength={poll.pollLength} onChange={(pollLength) => change(poll, { pollLength })} />
    </>
  )
})
