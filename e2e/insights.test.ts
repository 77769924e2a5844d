import { expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { jonas, maya } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const diary = community({ name: 'Kiln diary', memberIds: [maya.id, jonas.id] })
const sizes: Size[] = ['phone', 'desk']
const firings = sizes.map((size) =>
  post({ title: `Firing for a ${size}`, caption: 'Nothing cracked.', feedIds: [diary.id], authorIds: [jonas.id] }),
)
const open = openBrowser({ feeds: [diary], posts: firings })

test.each(sizes)('on a %s an author reads a post, and finds that reading in its figures', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Jonas', `#!/browse/community/${diary.id}`)
  // Whoever stays for a moment has read these few words.
  const reading = page.waitForResponse((response) => response.request().postData()?.includes('"Read"') === true)
  await page.getByRole('link', { name: `Firing for a ${size}`, exact: true }).click()
  const viewer = page.getByRole('dialog', { name: 'Kiln diary' })
  await viewer.getByRole('button', { name: 'Like', exact: true }).click()
  await viewer.getByRole('button', { name: 'Like', pressed: true }).waitFor()
  await reading
  await viewer.getByRole('button', { name: 'More about this post' }).click()
  await page.getByRole('menuitem', { name: 'Insights' }).click()

  const engagement = page.getByRole('button', { name: /^Reacted or commented\s*\d/ })
  await engagement.waitFor()
  await page.getByRole('table', { name: 'How far people read' }).waitFor()
  await expectUsable(page)
  await engagement.press('Enter')
  await page.getByRole('grid', { name: 'Who, and when' }).getByText('Reaction (Like)').waitFor()
  await expectUsable(page)
  await page.goBack()
  await engagement.waitFor()
  expect(complaints).toEqual([])
})
