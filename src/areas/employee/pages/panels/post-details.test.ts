import { expect, test } from 'vitest'
import { post } from '~instance/posts/post'
import { pageApiService } from '~/data/pages/page-api-service'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { createPostDetails } from './post-details'

test('what the server didn’t take is put back, and keeps nobody from publishing', async () => {
  const page = post({ title: 'Glue', postType: 'Page', authorIds: [maya.id], tags: ['workshop'] })
  const { network } = await startInstance({ as: maya, posts: [page] })
  const details = createPostDetails({ postId: page.id, postType: 'page' }, await pageApiService.getPage(page.id))
  network.troubles.push({ request: 'PATCH', effect: 'fails' })
  details.change({ tags: ['workshop', 'wood'] })
  expect(await details.save()).toBe(false)
  expect(details.fields.tags).toEqual(['workshop'])
  expect(await details.save()).toBe(true)
})
