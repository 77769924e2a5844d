import { useState } from 'react'
import type { PollOption } from '~/data/posts/poll'
import { Button } from '~/kit/buttons/button'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { t } from '~/platform/texts/texts'

interface Props {
  options: PollOption[]
  /** What the person has chosen before. They may take all of it back. */
  votedIds: string[]
  /** What they wanted last. A first vote that didn't arrive stays ticked. */
  wantedIds: string[]
  onVote(optionIds: string[]): void
}

/** Several may be ticked before the vote goes out. */
export function MultiChoiceVoter({ options, votedIds, wantedIds, onVote }: Props) {
  const [chosen, setChosen] = useState(votedIds.length > 0 ? votedIds : wantedIds)
  return (
    <>
      <CheckboxGroup
        label={t('EMPLOYEEAPP.POLLS.CHOOSE_SEVERAL', 'You can choose several')}
        options={options.map(({ id, value }) => ({ value: id, label: value }))}
        value={chosen}
        onChange={setChosen}
      />
      <Button disabled={votedIds.length === 0 && chosen.length === 0} onClick={() => onVote(chosen)}>
        {t('EMPLOYEEAPP.POLLS.VOTE', 'Vote')}
      </Button>
    </>
  )
}
