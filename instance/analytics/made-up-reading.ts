import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { day, hour, minute } from '../core/clocks'
import type { Data } from '../core/data'
import { derive } from '../core/derive'
import { numberOf } from '../core/ids'
import type { Person } from '../core/person'
import { fieldsOfPost } from '../posts/happenings'
import type { Post } from '../posts/post'
import { type Deal, dealer, pickFavourite } from './deal'
import { happening, type Happening } from './happening'
import { pastUse } from './made-up-year'

const { AttachmentOpen, FeedView, MediaOpen, PostImpression, PostLinkClick, PostNarrationPlayback, PostView } =
  AnalyticsEnum.ContentFeedEvent

/**
 * Who read which post, and how far, before anybody counted: as often as each post says that people had it before them.
 * It is the same each time.
 */
export const madeUpReading = derive([], (data) => (pastUse(data).days > 0 ? makeUp(data) : []))

function makeUp(data: Data): Happening[] {
  const people = data.people.all().filter(({ status }) => status === 'active')
  const readersIn = (accountId: string | undefined) => people.filter((person) => person.accountId === accountId)
  const visits = data.feeds.all().flatMap((feed) => {
    const deal = dealer(numberOf(feed.id, 1_000_000))
    return Array.from({ length: 40 + numberOf(feed.id, 200) }, (_, index) =>
      happening({
        id: `${feed.id} ${index}`,
        name: FeedView,
        timestamp: timeAfter(Date.now() - deal(90) * day, deal),
        personId: pickFavourite(readersIn(feed.accountId), deal)?.id,
        accountId: feed.accountId,
        fields: { feedId: feed.id },
      }),
    )
  })
  return [...visits, ...data.posts.all().flatMap((post) => readPost(post, readersIn(post.accountId), data))]
}

function readPost(post: Post, readers: Person[], data: Data): Happening[] {
  const deal = dealer(numberOf(post.id, 1_000_000))
  const isArticle = post.postType === 'Page' || post.postType === 'Story'
  const attachment = post.attachments.at(-1)
  const timeZone = Intl.DateTimeFormat().resolvedOptions().timeZone
  const readings: Happening[] = []
  for (let index = 0; index < post.impressionCount; index++) {
    const time = timeAfter(Date.parse(post.publishedAt), deal)
    const personId = pickFavourite(readers, deal)?.id
    const tell = (name: string, fields: object = {}) =>
      readings.push(
        happening({
          id: `${post.id} ${readings.length}`,
          name,
          timestamp: time,
          personId,
          accountId: post.accountId,
          fields: { ...fieldsOfPost(post), timeZone, ...fields },
        }),
      )
    tell(PostImpression)
    if (index % 2 === 0) continue
    tell(PostView, {
      readLevel: pickFavourite(['Read', 'Glanced', 'Skimmed'], deal),
      referrer: pickFavourite([null, null, null, 'email', 'search'], deal),
    })
    if (isArticle && deal(12) === 0)
      tell(PostNarrationPlayback, { playLevel: pickFavourite(['Completed', 'Partial', 'Started'], deal) })
    if (isArticle && deal(9) === 0) tell(PostLinkClick, { linkUrl: 'https://pellandry.example/workshops' })
    if (attachment && deal(4) === 0) {
      const { contentId, embedType } = attachment
      if (embedType === 'Download') tell(AttachmentOpen, { attachmentContentId: contentId })
      else if (data.contents.find(contentId)) tell(MediaOpen, { mediaContentId: contentId, viewDuration: 2 + deal(40) })
    }
  }
  return readings
}

/** Most is read soon, and while people work. */
function timeAfter(begin: number, deal: Deal): string {
  const now = Date.now()
  const moment = new Date(begin + Math.min(now - begin, 60 * day) * (deal(1000) / 1000) * (deal(1000) / 1000))
  const atWork = moment.setHours(7, 0, 0, 0) + (deal(5) + deal(6)) * hour + deal(60) * minute
  return new Date(Math.min(Math.max(atWork, begin), now)).toISOString()
}
