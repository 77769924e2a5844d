import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { community } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { jonas, maya } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size, waitForPageBelow } from './browser'

const diary = community({ name: 'Kiln diary', memberIds: [maya.id, jonas.id] })
const firings = Array.from({ length: 120 }, (_, index) =>
  post({
    title: `Firing ${120 - index}`,
    caption: 'Nothing cracked.',
    feedIds: [diary.id],
    authorIds: [maya.id],
    publishedAt: fromNow({ minutes: -60 * (index + 1) }),
  }),
)
const open = openBrowser({ feeds: [diary], posts: firings })

const titleOf = (page: Page, title: string) => page.getByRole('link', { name: title, exact: true })
const numberOf = (title: string) => Number(title.replace('Firing ', ''))
/** It may have left the page again, and nobody waits for it then. */
const isInSight = (page: Page, title: string) =>
  titleOf(page, title).evaluateAll((links) =>
    links.map((link) => link.getBoundingClientRect().top).some((top) => top > 0 && top < window.innerHeight),
  )

test.each<Size>(['phone', 'desk'])(
  'on a %s people read on and on, open a post, and come back to where they were',
  async (size) => {
    const { page, complaints } = await open(size)
    // Each size likes one of its own.
    const title = size === 'phone' ? 'Firing 60' : 'Firing 55'
    await signIn(page, 'Jonas', `#!/browse/community/${diary.id}`)
    await page.getByRole('heading', { name: 'Kiln diary', level: 1 }).waitFor()
    await titleOf(page, 'Firing 120').waitFor()
    await expectUsable(page)
    const scrollOn = async () => {
      // Fast enough to pass over some. Only what is around the screen is in the page.
      const shown = await page.getByRole('link', { name: /^Firing \d+$/ }).allInnerTexts()
      if (shown.includes(title)) {
        await titleOf(page, title).evaluateAll(([link]) => link?.scrollIntoView({ block: 'center' }))
        return isInSight(page, title)
      }
      const isPast = shown.length > 0 && shown.every((other) => numberOf(other) < numberOf(title))
      await page.mouse.wheel(0, isPast ? -500 : 6000)
      return false
    }
    await expect.poll(scrollOn).toBe(true)

    await titleOf(page, title).click()
    const viewer = page.getByRole('dialog', { name: 'Kiln diary' })
    await viewer.getByRole('heading', { name: title, level: 1 }).waitFor()
    await viewer.getByRole('button', { name: 'Like', exact: true }).click()
    await viewer.getByRole('button', { name: 'Like', pressed: true }).waitFor()
    await expectUsable(page)
    await page.keyboard.press('Escape')
    await viewer.waitFor({ state: 'detached' })
    await waitForPageBelow(page)
    await expect.poll(() => isInSight(page, title)).toBe(true)

    await titleOf(page, title).click()
    await viewer.getByRole('button', { name: 'More about this post' }).click()
    await page.getByRole('menuitem', { name: 'Open as a page' }).click()
    await viewer.waitFor({ state: 'detached' })
    await page.getByRole('heading', { name: title, level: 1 }).waitFor()
    await page.getByRole('button', { name: 'Like', pressed: true }).waitFor()
    await expectUsable(page)
    await page.goBack()
    await expect.poll(() => isInSight(page, title)).toBe(true)
    expect(complaints).toEqual([])
  },
)

test('links open a post at its reactions, or where people write a comment', async () => {
  const { page, complaints } = await open('phone')
  const address = `#!/browse/content/${firings[0]?.id}`
  await signIn(page, 'Jonas', `${address}?postscrolltarget=reactions`)
  await page.getByRole('heading', { name: 'Firing 120', level: 1 }).waitFor()
  await page.getByRole('button', { name: 'Like' }).first().waitFor()
  await page.goto(`${page.url().split('#')[0]}${address}?comment=open`)
  await expect
    .poll(() => page.evaluate(() => document.activeElement?.getAttribute('aria-label')))
    .toBe('Write a comment')
  expect(complaints).toEqual([])
})
