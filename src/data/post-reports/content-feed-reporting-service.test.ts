import { beforeEach, expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { newRecord } from '~instance/core/table'
import { post } from '~instance/posts/post'
import type { PostReport } from '~instance/posts/post-responses'
import { contentFeedService } from '~/data/posts/content-feed-service'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya, zainab } from '~/testing/people'
import { contentFeedReportingService as reporting, type ReportCriteria } from './content-feed-reporting-service'

const welcome = channel({ name: 'Welcome' })
const advertisement = post({ title: 'Cheap watches, write to me', authorIds: ['chidi'], feedIds: [welcome.id] })
const watches = advertisement.id
const reported = (personId: string, remarks: string): PostReport => ({
  ...newRecord(),
  postId: watches,
  personId,
  categoryId: 'advertising',
  remarks,
  status: 'Pending',
  resolution: 'Undefined',
  history: [],
})
const postReports = [reported(maya.id, 'This isn’t Chidi.'), reported(hannah.id, 'Somebody has his password.')]

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    channels: [welcome],
    posts: [advertisement],
    postReports,
    people: [maya, hannah, zainab],
    as: jonas,
  })
})

test('a reported post reaches the moderators, who close it with all its reports', async () => {
  const [category, ...others] = await reporting.getReportCategories('R&D')
  expect([category?.name, others]).toEqual(['R&D secrets', []])
  await reporting.reportPost(watches, category?.id ?? '', 'Not a real watch.')
  expect(await contentFeedService.getPost(watches)).toMatchObject({ isFlagged: true, isReportedByMe: true })
  expect((await reporting.getReportedPosts()).size).toBe(0)

  await instance.signInAs(zainab)
  const criteria: ReportCriteria = { status: ['Pending', 'Open'], reportIds: [] }
  const [report, ...more] = (await reporting.getReportedPosts(criteria)).items
  expect(criteria).toEqual({ status: ['Pending', 'Open'], reportIds: [] })
  expect(more).toHaveLength(2)
  expect(report).toMatchObject({ postId: report?.id, post: { id: watches }, relatedReportCount: 2, history: [] })
  expect((await reporting.getReportedPosts({ groupByPost: true })).size).toBe(1)
  expect((await reporting.getRelatedReports(report?.id ?? '', { keyword: 'password' })).size).toBe(1)

  await reporting.batchReviewReportedPosts([report?.id ?? ''], 'BlockPost', null, true)
  expect((await reporting.getReportedPosts(criteria)).size).toBe(0)
  const isListed = async () => (await contentFeedService.getPosts()).items.some(({ id }) => id === watches)
  expect(await isListed()).toBe(false)
  await reporting.reviewReportedPost(report?.id ?? '', 'Undefined', 'Let’s ask Chidi.', false)
  expect(await isListed()).toBe(true)
  expect(await reporting.getReportedPost(report?.id ?? '')).toMatchObject({
    status: 'Pending',
    history: [{ resolution: 'BlockPost' }, { resolution: 'Undefined', comment: 'Let’s ask Chidi.' }],
  })
})

test('a report that isn’t there has no reason, and nobody else reviews', async () => {
  await expect(reporting.getReportedPost('nothing')).rejects.toBeUndefined()
  const id = postReports[0]?.id ?? ''
  await expect(reporting.reviewReportedPost(id, 'BlockPost', null, true)).rejects.toMatchObject({
    error: { status: 403 },
  })
  expect(reporting.mapPostReport(null)).toBeNull()
})

test('the third report takes a post out, and allowing it puts it back as it was', async () => {
  const { data, signInAs } = instance
  data.settings.contentFeedConfiguration = {
    reportedPost: { postReportThreshold: 3, postReportWorkflow: 'ThresholdRemove' },
  }
  const readStatus = async () => (await contentFeedService.getPost(watches)).status
  expect(await readStatus()).toBe('Published')
  await reporting.reportPost(watches, 'advertising', 'Not a real watch.')
  await expect(readStatus()).rejects.toMatchObject({ error: { status: 404 } })

  await signInAs(zainab)
  expect(await readStatus()).toBe('Blocked')
  const id = postReports[0]?.id ?? ''
  await reporting.reviewReportedPost(id, 'AllowPost', null, true)
  expect(await readStatus()).toBe('Published')

  data.settings.contentFeedConfiguration = { reportedPost: { postReportThreshold: 3, postReportWorkflow: 'BlockPost' } }
  await signInAs(jonas)
  await reporting.reportPost(watches, 'advertising', 'He is at it again.')
  await expect(readStatus()).rejects.toMatchObject({ error: { status: 404 } })

  await signInAs(zainab)
  data.posts.change(watches, { status: 'Draft' })
  await reporting.reviewReportedPost(id, 'AllowPost', null, true)
  expect(await readStatus()).toBe('Draft')
  data.posts.remove(watches)
  expect((await reporting.getReportedPost(id)).post).toBeUndefined()
})
