import type { PollOption } from '~/data/posts/poll'
import { Skeleton } from '~/kit/feedback/skeleton'
import { usePollData, useVotePoll } from '~/parts/posts/cache/polls'
import { ownLanguage, usePostTranslation, useTranslationsEnabled } from '~/parts/posts/cache/translations'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { PollView } from './poll-view'
import * as styles from './poll-view.css'

interface Props {
  pollId: string
  /** How many options the post says that there are, so that nothing moves when they arrive. */
  expectedOptions?: number
  /** Shows the options in the person's language, as the title above them. */
  isTranslated?: boolean
}

/** The options of a poll, to vote for. A vote made here shows wherever the same poll stands. */
export function PollPostBody({ pollId, expectedOptions = 3, isTranslated = false }: Props) {
  const { data: poll, isError, refetch } = usePollData(pollId)
  const { mutate } = useVotePoll()
  const translate = useTranslatedOptions(pollId, isTranslated)
  if (!poll && isError) {
    return (
      <LoadFailure
        text={t('EMPLOYEEAPP.POLLS.NOT_LOADED', 'The options didn’t load.')}
        onTryAgain={() => void refetch()}
      />
    )
  }
  if (!poll) {
    return (
      <div role="progressbar" aria-label={t('COMMON.LABELS.LOADING', 'Loading')} className={styles.options}>
        {Array.from({ length: expectedOptions }, (_, index) => (
          <Skeleton key={index} height={48} borderRadius={12} />
        ))}
      </div>
    )
  }
  return (
    <PollView
      poll={{ ...poll, options: translate(poll.options) }}
      onVote={(optionIds) => mutate({ pollId, optionIds })}
    />
  )
}

/** The server translates the options as one text, a line each. Only if none is missing does each find its own. */
function useTranslatedOptions(pollId: string, isTranslated: boolean) {
  const { translationsEnabled } = useTranslationsEnabled()
  const enabled = isTranslated && translationsEnabled
  const { data } = usePostTranslation(pollId, ownLanguage(), ['Caption'], { enabled })
  const lines = (enabled && data?.caption?.split('\n')) || []
  return (options: PollOption[]): PollOption[] =>
    lines.length === options.length
      ? options.map((option, index) => ({ ...option, value: lines[index] || option.value }))
      : options
}
