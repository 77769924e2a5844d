import type { FeedEnums } from '~/platform/enums/feed-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { criteriaHelper } from '~/platform/requests/criteria'
import { feedClient } from '~/data/feeds/feed-client'

/** What is to be posted, and into which kinds of feeds; into any unless given. */
interface Question {
  postTypes: readonly ValueOf<typeof FeedEnums.PostType>[]
  feedTypes?: readonly ValueOf<typeof FeedEnums.FeedSubType>[]
}

/**
 * Whether the signed-in person may post such a thing anywhere. Whoever asks the same meanwhile gets the same answer, and
 * a yes holds for ten seconds. A no is asked again, since somebody may just have joined a community.
 */
export function hasPostingPlace({ postTypes, feedTypes }: Question): Promise<boolean> {
  const question = { postTypes: postTypes.join(','), types: feedTypes?.join(',') }
  const key = JSON.stringify(question)
  const known = answers.get(key)
  if (known && Date.now() < known.until) return known.answer

  const answer = feedClient
    .getPostableFeeds(criteriaHelper.withFilters({ maxResults: 1 }, question))
    .then(({ size }) => size > 0)
  answers.set(key, { answer, until: Infinity })
  answer.then(
    (isYes) => (isYes ? answers.set(key, { answer, until: Date.now() + 10_000 }) : answers.delete(key)),
    () => answers.delete(key),
  )
  return answer
}

const answers = new Map<string, { answer: Promise<boolean>; until: number }>()
