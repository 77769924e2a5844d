import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { day } from '../core/clocks'
import type { Data } from '../core/data'
import { derive, groupBy } from '../core/derive'
import { happenings as findPostHappenings } from '../posts/happenings'
import { dealer } from './deal'
import type { Happening } from './happening'
import { madeUpReading } from './made-up-reading'
import { pastUse } from './made-up-year'

const { CommentAdded, FeedPostAdded, FeedView, PostImpression, PostView, ReactionAdded } =
  AnalyticsEnum.ContentFeedEvent

/** How much there was in a week, measured by the last one. Of what is read, a part is enough, and soon counted. */
const usual = new Map<string, number>([
  [FeedPostAdded, 1],
  [CommentAdded, 1],
  [ReactionAdded, 1],
  [FeedView, 1],
  [PostView, 0.1],
  [PostImpression, 0.1],
])
const week = 7 * day

/**
 * What people wrote and read in earlier weeks, in posts that are gone by now. Most of those that are left are a few weeks
 * old, and without the others every figure would have grown twentyfold. It is the same each time.
 */
export const madeUpPast = derive([], (data) => (pastUse(data).days > 0 ? makeUp(data) : []))

function makeUp(data: Data): Happening[] {
  // Whoever looks at a year compares it with the one before.
  const weekCount = Math.floor((2 * pastUse(data).days) / 7)
  const now = Date.now()
  const left = [...findPostHappenings(data), ...madeUpReading(data)]
  return [...groupBy(left, ({ name }) => [name])].flatMap(([name, all]) => {
    const weeks = groupBy(all, ({ timestamp }) => [String(Math.floor((now - Date.parse(timestamp)) / week))])
    const last = weeks.get('0') ?? []
    const deal = dealer(all.length)
    return Array.from({ length: weekCount }, (_, index) => index + 1).flatMap((before) => {
      const wanted = last.length * (usual.get(name) ?? 0) * (1 - before / weekCount / 2)
      const missing = Math.max(0, Math.round(wanted) - (weeks.get(String(before))?.length ?? 0))
      return Array.from({ length: missing }, (__, index) => {
        const like = last[deal(last.length)]
        if (!like) return []
        // Any day of that week, at the same time of day.
        const age = (now - Date.parse(like.timestamp) + deal(7) * day) % week
        return [toAnotherPost(like, now - before * week - age, `${before} ${index}`)]
      }).flat()
    })
  })
}

const toAnotherPost = ({ id, fields, ...rest }: Happening, time: number, key: string): Happening => ({
  ...rest,
  id: `${id} ${key}`,
  timestamp: new Date(time).toISOString(),
  fields: { ...fields, ...(fields.postId !== undefined && { postId: `gone ${key}` }) },
})
