import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, waitForPageBelow } from './browser'

const open = openBrowser()

test('words composed as on a phone stand beside mentions and pictures, and come back through Undo', async () => {
  const { page, complaints, close } = await open('phone')
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=text-editors')
  const phone = await holdPhone(page)

  const remark = page.getByRole('textbox', { name: 'What do you think?' })
  await remark.tap()
  await phone.compose('Grüße')
  await phone.press('insertNewline')
  await phone.compose('日本語')
  expect(await remark.innerText()).toMatch(/^Grüße\s+日本語$/)
  await page.keyboard.press('Control+z')
  await expect.poll(() => remark.innerText()).toMatch(/^Grüße\s*$/)

  // The name is still being composed when a finger chooses it.
  await phone.compose(' @')
  await phone.begin('han')
  await page.getByRole('option', { name: /Hannah Vogt/ }).tap()
  await phone.compose('さん')
  await expect.poll(() => remark.innerText()).toMatch(/^Grüße @Hannah Vogt さん\s*$/)

  const article = page.getByRole('textbox', { name: 'Article' })
  const mention = article.getByText('@Maya Okafor', { exact: true })
  await mention.click({ position: { x: 1, y: 8 } })
  await phone.compose('Our ')
  await expect.poll(() => article.innerText()).toContain('Our @Maya Okafor has the keys')
  expect(await mention.count()).toBe(1)

  const picture = article.locator('figure').first()
  await picture.scrollIntoViewIfNeeded()
  const { x = 0, y = 0 } = (await picture.boundingBox()) ?? {}
  await page.touchscreen.tap(x + 40, y + 40)
  await phone.compose('Below')
  const written = article.getByText('Below', { exact: true })
  await written.waitFor()
  expect(await article.locator('figure').first().isVisible()).toBe(true)
  // After the letters the empty line goes, and the picture is only selected.
  for (let presses = 0; presses < 'Below'.length + 1; presses++) await phone.press('deleteBackward')
  await written.waitFor({ state: 'detached' })
  expect(await article.locator('figure').first().isVisible()).toBe(true)

  await expectUsable(page)
  expect(complaints).toEqual([])
  await close()
})

test('a page takes composed words in its cells, and a picture that one Undo takes back', async () => {
  const { page, complaints, close } = await open('phone')
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=text-editors')
  const phone = await holdPhone(page)
  const article = page.getByRole('textbox', { name: 'Article' })

  await article.getByText('Leek', { exact: true }).tap()
  await phone.compose('スープ')
  await phone.press('insertNewline')
  await phone.compose('Grüße')
  const cell = article.getByRole('textbox', { name: 'Row 2, column 4' })
  expect(await cell.innerText()).toMatch(/^Leekスープ\s+Grüße$/)
  const read = page.getByRole('table').last()
  await expect.poll(() => read.innerText()).toMatch(/Leekスープ\s+Grüße/)

  await article.getByRole('button', { name: 'toggle list' }).first().tap()
  await article.getByText('Yes, but not into the kitchen.').tap()
  await phone.compose('Oh, ')
  await expectUsable(page)

  await article.getByText('A cup', { exact: true }).tap()
  await page.getByRole('button', { name: 'Add something' }).tap()
  const choosing = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: 'Pictures' }).tap()
  const drawing = '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20"><rect width="40" height="20"/></svg>'
  const file = { name: 'kiln.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(drawing) }
  await (await choosing).setFiles(file)
  const picture = article.getByRole('img', { name: 'Image uploaded preview' })
  await picture.waitFor()
  await waitForPageBelow(page)
  await page.getByRole('button', { name: 'More formats' }).last().tap()
  await page.getByRole('button', { name: 'Undo' }).tap()
  await picture.waitFor({ state: 'detached' })
  expect(await article.innerText()).toContain('Grüße')
  expect(await article.innerText()).toContain('Oh, ')

  expect(complaints).toEqual([])
  await close()
})

/** Keyboards of phones write words bit by bit, and don't name their keys. */
async function holdPhone(page: Page) {
  const session = await page.context().newCDPSession(page)
  const begin = async (word: string) => {
    for (let end = 1; end <= word.length; end++) {
      // oxlint-disable-next-line no-await-in-loop -- letter by letter
      await session.send('Input.imeSetComposition', {
        text: word.slice(0, end),
        selectionStart: end,
        selectionEnd: end,
      })
    }
  }
  return {
    begin,
    async compose(word: string) {
      await begin(word)
      await session.send('Input.insertText', { text: word })
    },
    async press(command: 'insertNewline' | 'deleteBackward') {
      const key = { key: 'Unidentified', windowsVirtualKeyCode: 229 }
      await session.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', ...key, commands: [command] })
      await session.send('Input.dispatchKeyEvent', { type: 'keyUp', ...key })
    },
  }
}
