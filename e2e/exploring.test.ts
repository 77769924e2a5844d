import { expect, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { channel } from '~instance/channels/channel'
import { content } from '~instance/library/content'
import { post } from '~instance/posts/post'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { maya } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const kiln = channel({ name: 'Kiln diary' })
const firings = Array.from({ length: 12 }, (_, index) =>
  post({
    title: `Firing ${index}`,
    feedIds: [kiln.id],
    authorIds: [maya.id],
    updatedAt: fromNow({ minutes: -index }),
  }),
)
/** Somebody pasted it without a look inside. */
const tip = content({
  name: 'Tip of the day',
  type: RAZEnums.ContentType.HTML_Text,
  file: `<p id="found"></p><script>
    try { found.textContent = 'I read ' + parent.localStorage.length } catch { found.textContent = 'I read nothing' }
  </script>`,
})
const tips = post({ title: 'A tip', postType: 'Content', contentId: tip.id, feedIds: [kiln.id], authorIds: [maya.id] })
const open = openBrowser({ channels: [kiln], contents: [tip], posts: [tips, ...firings] })

test.each<Size>(['phone', 'desk'])(
  'on a %s people look around, read on from post to post, and come back to where they were',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Jonas', '#!/browse/explore')
    const title = (name: string) => page.getByRole('heading', { name, level: 1 })
    const news = page.getByRole('link', { name: 'Firing 4' })
    await news.scrollIntoViewIfNeeded()
    await expectUsable(page)
    const top = await page.evaluate(() => window.scrollY)
    await news.click()
    await title('Firing 4').waitFor()

    await page.getByRole('link', { name: 'Next' }).waitFor()
    await page.keyboard.press('ArrowRight')
    await title('Firing 5').waitFor()
    await page.getByRole('link', { name: 'Next' }).click()
    await title('Firing 6').waitFor()
    await expectUsable(page)
    await page.goBack()
    await title('Explore').waitFor()
    await expect.poll(() => page.evaluate(() => window.scrollY)).toBe(top)

    await page.getByRole('link', { name: 'Show all' }).and(page.locator('[href$="/browse/channels"]')).click()
    await title('Channels').waitFor()
    // The tap comes before the list has heard of the word.
    await page.getByRole('link', { name: 'Lunch' }).first().waitFor()
    await page.getByRole('searchbox', { name: 'Search channels' }).fill('kiln')
    await page.getByRole('link', { name: 'Kiln diary' }).first().click()
    await title('Kiln diary').waitFor()
    await page.goBack()
    await page.getByRole('link', { name: 'Kiln diary' }).waitFor()
    expect(await page.getByRole('link', { name: 'Lunch' }).count()).toBe(0)
    await expectUsable(page)
    expect(complaints).toEqual([])
  },
)

test('what somebody pasted into the library runs, and reads nothing of ours', async () => {
  const { page } = await open('desk')
  await signIn(page, 'Jonas', `#!/browse/content/${tips.id}`)
  await page.frameLocator(`iframe[title="${tip.name}"]`).getByText('I read nothing').waitFor()
})
