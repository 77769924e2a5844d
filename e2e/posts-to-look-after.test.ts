import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { post } from '~instance/posts/post'
import { jonas, maya, top } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const kilns = channel({ name: 'Kilns', networkId: top.id })
const posts = Array.from({ length: 5000 }, (_, index) => {
  const minute = new Date(Date.UTC(2024, 0, 1, 0, index)).toISOString()
  return post({
    title: `Firing ${String(index + 1).padStart(4, '0')}`,
    postType: index % 2 ? 'Page' : 'Text',
    authorIds: [index % 5 ? maya.id : jonas.id],
    feedIds: [kilns.id],
    createdAt: minute,
    updatedAt: minute,
  })
})
const open = openBrowser({ channels: [kilns], posts })

test.each<Size>(['phone', 'desk'])(
  'on a %s, a publisher narrows 5,000 posts, reads one, and finds the list as they left it',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', `#!/posts/all?feedIds=${kilns.id}`)
    await page.getByText('Firing 5000').waitFor()
    if (size === 'phone') await page.getByRole('button', { name: 'Filters 1' }).click()
    const form = page.getByRole('group', { name: 'Filters' }).filter({ hasText: 'Authors' })
    await form.getByText('Pages', { exact: true }).click()
    await form.getByRole('button', { name: 'Authors' }).click()
    await expectUsable(page)
    if (size === 'phone') {
      await form.getByRole('button', { name: /Search authors/ }).click()
      await page.getByRole('combobox').fill('Jonas')
      await page.getByRole('option', { name: /Jonas/ }).click()
      await page.getByRole('button', { name: 'Done' }).click()
      await page.getByRole('button', { name: 'Show' }).click()
    } else {
      await form.getByRole('combobox', { name: 'Authors' }).fill('Jonas')
      await page.getByRole('option', { name: /Jonas/ }).click()
    }
    await page.getByRole('heading', { name: '500 of 5,' }).waitFor()

    await page.getByRole('button', { name: 'Remove Kilns' }).last().waitFor()
    const row = page.getByRole('row', { name: 'Firing 4916' })
    await row.scrollIntoViewIfNeeded()
    await expectUsable(page)
    const placeOf = () => row.boundingBox().then((box) => Math.round(box?.y ?? 0))
    const before = await placeOf()
    await row.click()
    await page.getByRole('dialog').getByText('Firing 4916').first().waitFor()
    await page.goBack()
    await page.getByRole('dialog').waitFor({ state: 'detached' })
    await expect.poll(placeOf).toBe(before)
    await page.reload()
    await page.getByRole('button', { name: 'Remove Jonas Lindqvist' }).last().waitFor()
    await expect.poll(placeOf).toBe(before)
    expect(complaints).toEqual([])
  },
)
