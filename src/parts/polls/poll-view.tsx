import { Check } from 'lucide-react'
import { useState } from 'react'
import type { Poll, PollOption } from '~/data/posts/poll'
import { TextButton } from '~/kit/buttons/text-button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon } from '~/kit/icons/icon'
import { sharesOf } from '~/platform/shares'
import { writePercent } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { MultiChoiceVoter } from './multi-choice-voter'
import * as styles from './poll-view.css'

interface Props {
  poll: Poll
  /** Takes all that the person chooses now. */
  onVote(optionIds: string[]): void
}

/**
 * What people can choose, until they have; then how all have voted. It returns to the results when what they chose has
 * changed, not whenever the poll was read again.
 */
export function PollView({ poll, onVote }: Props) {
  const { options, totalVotes, isClosed, isMultiOption } = poll
  const votedIds = options.filter(({ currentUserVotedOption }) => currentUserVotedOption).map(({ id }) => id)
  const { isVoting, setIsVoting, hasChanged } = useView(votedIds.join(' '))

  const [wanted, setWanted] = useState<string[]>([])
  const vote = (optionIds: string[]) => {
    setWanted(optionIds)
    setIsVoting(false)
    if (optionIds.join(' ') !== votedIds.join(' ')) onVote(optionIds)
  }
  const count = describeVotes(totalVotes)
  if (isVoting && !isClosed) {
    return (
      <div className={styles.poll}>
        {isMultiOption ? (
          <MultiChoiceVoter options={options} votedIds={votedIds} wantedIds={wanted} onVote={vote} />
        ) : (
          <SingleChoice options={options} takesFocus={hasChanged} onVote={vote} />
        )}
        {count && <p className={styles.foot}>{count}</p>}
      </div>
    )
  }
  return (
    <div className={styles.poll}>
      <Results options={options} />
      <p className={styles.foot}>
        {count && <span>{count}</span>}
        {count && <span aria-hidden>·</span>}
        {isClosed ? (
          <span>{t('EMPLOYEEAPP.POLLS.CLOSED', 'Poll closed')}</span>
        ) : (
          // What somebody has just pressed is gone, and the keyboard goes on here.
          <TextButton autoFocus={hasChanged} onClick={() => setIsVoting(true)}>
            {t('EMPLOYEEAPP.POLLS.CHANGE_VOTE', 'Change vote')}
          </TextButton>
        )}
      </p>
    </div>
  )
}

/** Begins with the results for those who have voted, and again whenever their votes are others. */
function useView(votes: string) {
  const usual = { votes, isVoting: votes === '' }
  const [view, setView] = useState(usual)
  const [hasChanged, setHasChanged] = useState(false)
  if (view.votes !== votes) setView(usual)
  return {
    ...(view.votes === votes ? view : usual),
    /** Whether somebody here has gone from one to the other. */
    hasChanged,
    setIsVoting(isVoting: boolean) {
      setView({ votes, isVoting })
      setHasChanged(true)
    },
  }
}

interface SingleChoiceProps {
  options: PollOption[]
  takesFocus: boolean
  onVote(optionIds: string[]): void
}

/** Buttons, not radio buttons: with those, the arrow keys would vote for all that lies between. */
const SingleChoice = ({ options, takesFocus, onVote }: SingleChoiceProps) => (
  <ul className={styles.options}>
    {options.map(({ id, value, currentUserVotedOption }, index) => (
      <li key={id}>
        <button
          type="button"
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- "Change vote", which they pressed, is gone
          autoFocus={takesFocus && index === 0}
          className={styles.choice}
          aria-pressed={currentUserVotedOption}
          onClick={() => onVote([id])}
        >
          <span className={styles.words}>{value}</span>
          {currentUserVotedOption && <Icon path={Check} />}
        </button>
      </li>
    ))}
  </ul>
)

function Results({ options }: { options: PollOption[] }) {
  const votes = options.map((option) => option.votes)
  const highest = Math.max(...votes)
  const shares = sharesOf(votes)
  return (
    <ul className={styles.options}>
      {options.map(({ id, value, votes: count, currentUserVotedOption: isOwn }, index) => {
        const share = shares[index] ?? 0
        const look = isOwn ? styles.own : count === highest ? styles.most : ''
        return (
          <li key={id} className={`${styles.result} ${look}`} style={{ '--share': `${share}%` }}>
            <span className={styles.words}>{value}</span>
            {isOwn && (
              <>
                <Icon path={Check} />
                <VisuallyHidden>{t('EMPLOYEEAPP.POLLS.YOUR_VOTE', 'Your vote')}</VisuallyHidden>
              </>
            )}
            <span className={styles.share}>{writePercent(share)}</span>
          </li>
        )
      })}
    </ul>
  )
}

function describeVotes(count: number): string {
  if (count === 0) return ''
  return t('EMPLOYEEAPP.POLLS.NUMBER_OF_VOTES', '{{number | one: # vote | other: # votes}}', { number: count })
}
