import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { newRecord } from '~instance/core/table'
import { post } from '~instance/posts/post'
import type { PostReport as StoredReport } from '~instance/posts/post-responses'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { jonas, maya, zainab } from '~/testing/people'
import { contentFeedReportingService as reporting } from './content-feed-reporting-service'
import type { PostReport } from './post-report'
import { postReportingHelper } from './post-reporting-helper'

registerDialogs({ confirmationModal: async () => ({ default: () => null }) })

const welcome = channel({ name: 'Welcome' })
const watches = post({ title: 'Cheap watches', authorIds: ['chidi'], feedIds: [welcome.id] })
const rumour = post({ title: 'The canteen closes', authorIds: ['chidi'], feedIds: [welcome.id] })
const report = ({ id }: { id: string }): StoredReport => ({
  ...newRecord(),
  postId: id,
  personId: jonas.id,
  categoryId: 'unkind',
  remarks: '',
  status: 'Pending',
  resolution: 'Undefined',
  history: [],
})

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  toasts.splice(0)
  instance = await startInstance({
    channels: [welcome],
    posts: [watches, rumour],
    postReports: [report(watches), report(rumour)],
    people: [jonas, maya, zainab],
    as: zainab,
  })
})

/** What is asked, and whether somebody says yes. */
async function answer(isSure: boolean): Promise<string> {
  const { props } = await vi.waitUntil(() => openDialogs[0])
  const question = String(Reflect.get(props.resolve, 'content'))
  if (isSure) props.close(true)
  else void props.dismiss('cancel')
  return question
}

const find = (reports: readonly PostReport[], { id }: { id: string }) =>
  reports.find((one) => one.post?.id === id) ?? Promise.reject()

test('nobody overturns what somebody has decided meanwhile without knowing', async () => {
  const { items } = await reporting.getReportedPosts()
  await instance.signInAs(maya)
  expect(await postReportingHelper.reviewReportedPosts([await find(items, watches)], 'allow')).toBe(true)

  await instance.signInAs(zainab)
  const removal = postReportingHelper.batchRemoveReportedPosts(items)
  expect(await answer(true)).toBe('Please confirm that you would like to remove 2 posts.')
  await vi.waitUntil(() => openDialogs.length === 0)
  expect(await answer(false)).toMatch('<b>Cheap watches</b>: Maya Okafor has kept it')
  expect(await removal).toBe(false)
  expect(instance.data.posts.all().map(({ status }) => status)).toEqual(['Published', 'Published'])

  const { items: newest } = await reporting.getReportedPosts()
  const secondRemoval = postReportingHelper.batchRemoveReportedPosts(newest)
  await answer(true)
  expect(await secondRemoval).toBe(true)
  expect(instance.data.posts.all().map(({ status }) => status)).toEqual(['Blocked', 'Blocked'])
  expect(toasts.at(-1)?.message).toBe('2 reports were successfully updated.')
})

test('a decision counts when only the answer to it got lost', async () => {
  const { items } = await reporting.getReportedPosts()
  instance.network.troubles.push({ request: '/review', effect: 'is done, but its answer is lost' })
  expect(await postReportingHelper.reviewReportedPosts([await find(items, watches)], 'allow')).toBe(true)
  instance.network.troubles[0] = { request: '/review', effect: 'fails' }
  expect(await postReportingHelper.reviewReportedPosts([await find(items, rumour)], 'allow')).toBe(false)
})

test('a report whose post is gone can still be closed', async () => {
  instance.data.posts.remove(watches.id)
  const { items } = await reporting.getReportedPosts()
  const gone = items.find((one) => !one.post)
  const closing = gone && postReportingHelper.allowReportedPost(gone)
  expect(await answer(true)).toBe('Please confirm that you would like to approve the post that is gone.')
  expect(await closing).toBe(true)
})

test('reports are found by what became of them, and menus leave out what they are already', async () => {
  const [first] = (await reporting.getReportedPosts()).items
  await reporting.reviewReportedPost(first?.id ?? '', 'BlockPost', null, true)
  const findBy = async (status: string) =>
    (
      await reporting.getReportedPosts(
        postReportingHelper.buildGetReportedPostsCriteria({ filters: [{ key: 'status', value: status }] }),
      )
    ).items
  expect(
    [await findBy('pending'), await findBy('allowed'), await findBy('removed')].map(({ length }) => length),
  ).toEqual([1, 0, 1])
  const valuesOf = (reports: PostReport[]) =>
    postReportingHelper.getReportedPostContextMenu(reports).map(({ value }) => value)
  expect(valuesOf(await findBy('pending'))).toEqual(['review', 'allow', 'remove'])
  expect(valuesOf(await findBy('removed'))).toEqual(['review', 'allow', 'pending'])
})
