/*
 * Prepares pages in different states, posts that were reported, and the reports about them. Posts
 * and reports are made apart and meet through the title, from which postNamed gets the id of the
 * post. A decision in a report changes no post, so the state of a post has to be written to match
 * it by hand.
 */
import { newAccount } from '../accounts/pellandry'
import { idOf } from '../core/ids'
import { fromNow, madeDaysAgo } from '../core/times'
import { boardGames, craftTopic, kilnsideTopics, runners, safetyTopic } from '../feeds/pellandry'
import { aylin, hannah, jonas, maya, ottilie, zainab } from '../people/pellandry'
import { post, postNamed, type Post } from './post'
import type { PostReport } from './post-responses'

const somebody = (name: string) => idOf(`person ${name}`)
/**
 * Keeps 19 characters, which for an ISO text ends after the seconds and leaves out the zone; the
 * schedules name theirs in timeZone. Days ahead are positive here, so day(9) is yet to come and
 * day(-30) is over.
 */
const day = (days: number) => fromNow({ days }).slice(0, 19)

/**
 * Here days count backwards, unlike in day: 12 means twelve days ago, and fractions work too, as
 * 0.2 for the newest page. What is in more wins over the defaults, so the draft can have an empty
 * list of feeds.
 */
const page = (title: string, caption: string, authorId: string, days: number, more: Partial<Post> = {}): Post =>
  post({
    postType: 'Page',
    title,
    caption,
    authorIds: [authorId],
    feedIds: [craftTopic],
    publishedAt: fromNow({ days: -days }),
    article: `<p>${caption}</p>`,
    impressionCount: 40 + title.length,
    ...more,
  })

/** Pages in all states, for those who look after them. */
const pages: Post[] = [
  page('Sharpening a chisel', 'Slowly, and on three stones.', somebody('Kofi Mensah'), 12, {
    tags: ['Craft', 'Event'],
    feedIds: [craftTopic, runners],
  }),
  page('Open workshop in winter', 'Every second Thursday, from the first frost on.', somebody('Kofi Mensah'), 3, {
    schedule: { timeZone: 'UTC', startDate: day(9), endDate: day(90) },
  }),
  page('Summer market, where to stand', 'The oven needs the corner by the pump.', zainab.id, 120, {
    schedule: { timeZone: 'UTC', startDate: day(-100), endDate: day(-30) },
  }),
  page('Which wood for which handle', 'Ash, mostly. Ask before you take the walnut.', somebody('Inês Carvalho'), 2, {
    status: 'Draft',
    feedIds: [],
  }),

  // Somebody could make one of these three.
  page('How we fire the kiln', 'Biscuit first, glaze on the second day.', somebody('Tomás Ferreira'), 40),
  page('So brennen wir', 'Erst der Schrühbrand, am zweiten Tag die Glasur.', zainab.id, 39, { baseLanguage: 'de' }),
  page('Como cozemos', 'Primeiro a chacota, no segundo dia o vidrado.', somebody('Beatriz Salgado'), 38, {
    baseLanguage: 'pt',
  }),

  page('Every rule of the workshop', 'All forty of them. Its translation takes a while.', hannah.id, 60, {
    feedIds: [safetyTopic],
    translation: 'Slow',
  }),
  page('Words that only potters know', 'Nobody has translated it yet, though many have tried.', zainab.id, 55, {
    translation: 'Failing',
  }),

  ...kilnsideTopics.map((topicId, index) =>
    page(
      ['What a bowl costs', 'When we are open', 'How to hold a workshop'][index] ?? '',
      'For everybody who stands behind the counter.',
      ottilie.id,
      0.2 + index / 10,
      { feedIds: [topicId], accountId: newAccount.id },
    ),
  ),
]

/**
 * A new title here has to be repeated in moreReports. The last post is blocked and remembers the
 * state it had before; postsToManage leaves it out for that.
 */
const reported: Post[] = [
  post({
    title: 'Dice for sale, hardly thrown',
    caption: 'They always show a six. Cash only.',
    authorIds: [somebody('Noah Whitfield')],
    feedIds: [boardGames],
    publishedAt: fromNow({ days: -2 }),
  }),
  post({
    title: 'The ferry was late again',
    caption: 'Twelve minutes. I counted.',
    authorIds: [somebody('Daniel Hughes')],
    feedIds: [idOf('channel Getting here')],
    publishedAt: fromNow({ days: -6 }),
  }),
  post({
    title: 'One glaze for all colours',
    caption: 'Doctors hate it. Write to me, and only to me.',
    authorIds: [somebody('Chidi Eze')],
    feedIds: [idOf('channel Welcome')],
    publishedAt: fromNow({ days: -8 }),
    status: 'Blocked',
    statusBefore: 'Published',
  }),
]

/**
 * The id is made from title and person, so two reports by one person on the same post would share
 * it. Each starts out pending, with nothing in its history.
 */
const report = (title: string, personId: string, category: string, remarks: string, days: number): PostReport => ({
  id: idOf(`report of ${title} by ${personId}`),
  postId: postNamed(title),
  personId,
  categoryId: idOf(`report category ${category}`),
  remarks,
  status: 'Pending',
  resolution: 'Undefined',
  history: [],
  ...madeDaysAgo(days),
})

/**
 * Returns a copy and leaves the pending report as it was. The decision is always one day old, so
 * the report has to be older than that; those below are 5 and 7 days old.
 */
const closed = (pending: PostReport, resolution: 'AllowPost' | 'BlockPost', comment: string | null): PostReport => ({
  ...pending,
  resolution,
  status: 'Closed',
  history: [{ resolution, comment, reviewedBy: maya.displayName, createdAt: fromNow({ days: -1 }) }],
})

export const managedPosts: Post[] = [...pages, ...reported]

/**
 * The first report stays open, the next two are decided. The last is about a post that isn't in
 * managedPosts.
 */
export const moreReports: PostReport[] = [
  report('Dice for sale, hardly thrown', aylin.id, 'Advertising', 'I bought two. They do.', 1),
  closed(report('The ferry was late again', jonas.id, 'Not true', 'It was eleven.', 5), 'AllowPost', 'It was twelve.'),
  closed(report('One glaze for all colours', hannah.id, 'Advertising', 'Not Chidi again.', 7), 'BlockPost', null),
  // Its author was faster than the moderators.
  report('What I think of the new mugs', zainab.id, 'Unkind', 'They are lovely mugs.', 3),
]
