import { beforeEach, expect, test, vi } from 'vitest'
import { fromNow } from '~instance/core/times'
import { topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { pageApiService } from '~/data/pages/page-api-service'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { postClient } from '../post-client'
import { postsHelper } from './posts-helper'

const drawNothing = async () => ({ default: () => null })
registerDialogs({ confirmationModal: drawNothing, postsPublishModal: drawNothing })

const [canteen, harbour, roof] = [topic({ name: 'Canteen' }), topic({ name: 'Harbour' }), topic({ name: 'Roof' })]
const menu = post({ title: 'Menu', postType: 'Page', authorIds: [maya.id], feedIds: [canteen.id, harbour.id] })
const tomorrow = fromNow({ days: 1 }).slice(0, 19)
const plan = post({
  title: 'The plan',
  postType: 'Page',
  authorIds: [maya.id],
  feedIds: [roof.id],
  schedule: { startDate: tomorrow, endDate: null, timeZone: 'UTC' },
})

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  toasts.splice(0)
  instance = await startInstance({ feeds: [canteen, harbour, roof], posts: [menu, plan], as: maya })
})

const listed = async () => (await postClient.getPosts(postsHelper.buildGetPostsCriteria({}, {}))).items

/** Answers what the dialog began with. */
async function choose(...feeds: { id: string; name: string }[]) {
  const { props } = await vi.waitUntil(() => openDialogs[0])
  props.close(feeds as never)
  return Reflect.get(props.resolve, 'feeds')
}

test('what was planned is out at once, and in what was chosen as well, also when the first try fails', async () => {
  instance.network.troubles.push({ request: `PATCH /api/v3/page/pages/${plan.id}`, effect: 'fails' })
  const rows = await listed()
  const publishing = postsHelper.publishPosts(rows)
  expect(await choose(harbour)).toEqual([])
  expect(await publishing).toBe(false)
  expect(toasts.at(-1)?.message).toMatch('<b>The plan</b>')

  instance.network.troubles.splice(0)
  const again = postsHelper.publishPosts(rows.filter(({ id }) => id === plan.id))
  expect(await choose(harbour, canteen)).toMatchObject([{ id: harbour.id }])
  expect(await again).toBe(true)
  const { publishStatus, feeds } = await pageApiService.getPage(plan.id)
  expect(publishStatus).toBe('Published')
  expect(feeds.map(({ feedName }) => feedName)).toEqual(['Roof', 'Harbour', 'Canteen'])
  expect((await pageApiService.getPage(menu.id)).feeds).toHaveLength(2)
})

test('an unpublished page is a draft, and stays in the list', async () => {
  const [row] = (await listed()).filter(({ id }) => id === menu.id)
  const unpublishing = row && postsHelper.unpublishPosts([row])
  const { props } = await vi.waitUntil(() => openDialogs[0])
  props.close(true)
  expect(await unpublishing).toBe(true)
  const states = (await listed()).map(({ title, status }) => `${title}: ${status}`)
  expect(states.toSorted()).toEqual(['Menu: Draft', 'The plan: Scheduled'])
})

test('one page that can’t go doesn’t keep the others', async () => {
  instance.network.troubles.push({ request: 'POST /api/v3/page/pages/delete', effect: 'fails' })
  instance.network.troubles.push({ request: `DELETE /api/v3/page/pages/${plan.id}`, effect: 'fails' })
  const deletion = postsHelper.deletePosts(await listed())
  const { props } = await vi.waitUntil(() => openDialogs[0])
  props.close(true)
  expect(await deletion).toBe(false)
  expect((await listed()).map(({ title }) => title)).toEqual(['The plan'])
})
