import { expect, test } from 'vitest'
import { topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { harbourHouse, maya } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const craft = topic({ name: 'Craft', networkId: harbourHouse.id })
const chisels = post({ title: 'Sharpening a chisel', postType: 'Page', authorIds: [maya.id], feedIds: [craft.id] })
const open = openBrowser({ feeds: [craft], posts: [chisels] })

test.each<Size>(['phone', 'desk'])('on a %s somebody finds the pages of a topic, and whom it is for', async (size) => {
  const { page, complaints, close } = await open(size)
  await signIn(page, 'Maya', `#!/topics/directory/pages/${craft.id}`)
  const row = page.getByText('Sharpening a chisel')
  await row.waitFor()
  await expectUsable(page)
  await page.getByRole('button', { name: 'Add pages' }).click()
  await page.getByRole('menuitem', { name: 'Create page' }).waitFor()
  await page.keyboard.press('Escape')

  await page.goto(`${page.url().split('#')[0]}#!/topics/topics/${craft.id}`)
  await page.getByText('Certain people').click()
  await page.getByText('Who exactly?').waitFor()
  await expectUsable(page)
  await page.getByText('All users').click()
  expect(complaints).toEqual([])
  await close()
})

test('on a phone a page is planned in a dialog', async () => {
  const { page, complaints, close } = await open('phone')
  await signIn(page, 'Maya', `#!/topics/directory/pages/${craft.id}`)
  await page.getByText('Sharpening a chisel').click()
  const dialog = page.getByRole('dialog')
  await dialog.getByText('Scheduled').click()
  await dialog.getByRole('spinbutton', { name: /month, First day/ }).focus()
  await page.keyboard.type('01152090')
  await expectUsable(page)
  await dialog.getByRole('button', { name: 'Save' }).click()
  await dialog.waitFor({ state: 'detached' })
  await page.getByText('Scheduled', { exact: true }).last().waitFor()
  expect(complaints).toEqual([])
  await close()
})
