import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { richText, says } from '~instance/core/rich-text'
import { topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { harbourHouse, jonas, maya } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const craft = topic({ name: 'Weaving', networkId: harbourHouse.id })
const looms = (['phone', 'desk'] as const).map((size) =>
  post({
    title: `The loom for a ${size}`,
    postType: 'Page',
    authorIds: [maya.id, jonas.id],
    feedIds: [craft.id],
    content: richText(says('It clatters.')),
  }),
)
const open = openBrowser({ feeds: [craft], posts: looms })

const text = (page: Page) => page.getByRole('textbox', { name: 'Text', exact: true })
const saved = (page: Page) => page.getByText('Saved', { exact: true }).waitFor()
async function writeAtEnd(page: Page, words: string) {
  await text(page).click()
  await page.keyboard.press('ControlOrMeta+End')
  await page.keyboard.type(words)
  // Until then, it still counts as saved.
  await page.getByText('Kept on this device', { exact: true }).waitFor()
}

test.each<Size>(['phone', 'desk'])(
  'on a %s somebody writes a page, and others find it once it is published',
  async (size) => {
    const [author, reader] = [await open(size), await open(size)]
    const title = `Wool on a ${size}`
    await signIn(author.page, 'Maya', `#!/write/page?feedIds=${craft.id}`)
    await author.page.getByRole('textbox', { name: 'Title' }).fill(title)
    await writeAtEnd(author.page, 'Wash it cold.')
    await saved(author.page)
    await expectUsable(author.page)

    await signIn(reader.page, 'Jonas', `#!/browse/topic/${craft.id}`)
    await reader.page.getByText(`The loom for a ${size}`).first().waitFor()
    expect(await reader.page.getByText(title).count()).toBe(0)
    await author.page.getByRole('button', { name: 'Publish', exact: true }).click()
    await author.page.getByRole('button', { name: 'Publish', exact: true }).last().click()
    await author.page.getByText('People can read it now').waitFor()
    await reader.page.reload()
    await reader.page.getByText(title).first().click()
    await reader.page.getByText('Wash it cold.').waitFor()
    expect([...author.complaints, ...reader.complaints]).toEqual([])
    await Promise.all([author.close(), reader.close()])
  },
)

test.each<Size>(['phone', 'desk'])(
  'on a %s nobody overwrites a colleague unasked, or loses a word when the page ends',
  async (size) => {
    const [first, second] = [await open(size), await open(size)]
    const address = `#!/write/page/${looms[size === 'phone' ? 0 : 1]?.id}`
    await Promise.all([signIn(first.page, 'Maya', address), signIn(second.page, 'Jonas', address)])
    await text(second.page).waitFor()
    await writeAtEnd(first.page, ' And hums.')
    await saved(first.page)

    await writeAtEnd(second.page, ' Jonas oils it.')
    await second.page.getByRole('button', { name: 'Take theirs' }).waitFor()
    await second.page.reload()
    await second.page.getByText('It clatters. Jonas oils it.').waitFor()
    await expectUsable(second.page)
    await second.page.getByRole('button', { name: 'Take theirs' }).click()
    await second.page.getByText('It clatters. And hums.').waitFor()
    await second.page.getByRole('button', { name: /^Undo/ }).first().click()
    await second.page.getByText('It clatters. Jonas oils it.').waitFor()
    await saved(second.page)
    expect([...first.complaints, ...second.complaints]).toEqual([])
    await Promise.all([first.close(), second.close()])
  },
)

test('each panel beside the text works by keyboard and for screen readers', async () => {
  const { page, complaints, close } = await open('desk')
  await signIn(page, 'Maya', `#!/write/page/${looms[1]?.id}`)
  for (const panel of ['Details', 'Languages', 'Publishing', 'Interaction', 'Versions']) {
    await page.getByRole('button', { name: new RegExp(`^${panel}`) }).press('Enter')
    const region = page.getByRole('region', { name: panel })
    await region.waitFor()
    await expectUsable(page)
    await region.getByRole('button', { name: 'Back' }).press('Enter')
  }
  expect(complaints).toEqual([])
  await close()
})
