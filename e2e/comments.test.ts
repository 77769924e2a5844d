import { expect, test } from 'vitest'
import { asStored } from '~instance/core/rich-text'
import { newRecord } from '~instance/core/table'
import { post } from '~instance/posts/post'
import { maya } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const news = post({ title: 'The old mill opens its doors', authorIds: [maya.id] })
const remark = { ...newRecord(), postId: news.id, personId: maya.id, body: asStored('Is there a dry place for bikes?') }
const newsPage = `#!/browse/content/${news.id}`
const open = openBrowser({ posts: [news], comments: [remark] })

test.each<Size>(['phone', 'desk'])(
  'somebody comments without a connection on a %s, comes back, and sends it once',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Jonas', newsPage)
    await page.getByRole('button', { name: 'Reply' }).first().click()
    await page.context().setOffline(true)
    const words = `Behind the chimney, says the ${size}`
    await page.keyboard.type(words)
    await page.getByRole('button', { name: 'Send' }).click()
    await page.getByText('Not sent').waitFor()
    await page.context().setOffline(false)
    await page.reload()

    await page.getByText('Not sent').waitFor()
    await expectUsable(page)
    await page.getByRole('button', { name: 'Try again' }).click()
    await page.getByText('Not sent').waitFor({ state: 'detached' })
    await page.reload()
    await page.getByText(words).waitFor()
    expect(await page.getByText(words).count()).toBe(1)
    // Without a connection, what hasn't come yet doesn't: people write plain words.
    const isOfConnection = /ERR_INTERNET_DISCONNECTED|The editor did not load/
    expect(complaints.filter((complaint) => !isOfConnection.test(complaint))).toEqual([])
  },
)

test('on a tablet with a mouse, whoever rests on “Like” and then clicks likes', async () => {
  const { page, close } = await open('phone')
  await page.setViewportSize({ width: 1180, height: 820 })
  await signIn(page, 'Jonas', newsPage)
  const like = page.getByRole('button', { name: 'Like', exact: true }).first()
  await like.hover()
  await page.getByRole('list', { name: 'Reactions' }).waitFor()
  await page.mouse.down()
  await page.mouse.up()
  await expect.poll(() => like.getAttribute('aria-pressed')).toBe('true')
  await close()
})

test('reactions and comments need nothing but the keyboard', async () => {
  const { page, complaints } = await open('desk')
  await signIn(page, 'Jonas', newsPage)
  await page.getByRole('button', { name: 'Like' }).first().waitFor()
  await page.keyboard.press('Tab')
  await page.getByRole('button', { name: 'Skip to main content' }).press('Enter')
  await page.keyboard.press('Tab')
  const isPastTheBar = () => document.activeElement?.closest('article, nav')?.tagName === 'ARTICLE'
  expect(await page.evaluate(isPastTheBar)).toBe(true)

  await page.getByRole('button', { name: 'Like' }).first().focus()
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  await page.keyboard.press('ArrowRight')
  await expectUsable(page)
  await page.keyboard.press('Enter')
  await page.getByRole('button', { name: 'Love', pressed: true }).waitFor()

  await page.getByRole('textbox', { name: 'Write a comment' }).focus()
  await page.keyboard.type('One line')
  await page.keyboard.press('Enter')
  await page.keyboard.type('and another')
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  await page.getByText('and another').first().waitFor()
  expect(await page.evaluate(() => document.activeElement?.getAttribute('aria-label'))).toBe('Write a comment')
  expect(complaints).toEqual([])
})
