import { expect, test } from 'vitest'
import { cardTemplate, library } from '~instance/library/content'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const canteen = library({ name: 'Canteen' })
const chalkBoard = cardTemplate({ name: 'Chalk board', type: 'orvanti.card.menu' })
const open = openBrowser({ libraries: [canteen], cardTemplates: [chalkBoard] })

/** As a spreadsheet copies them. */
const dishes = Array.from({ length: 20 }, (_, index) => `Soup ${index + 1}\t\t${index + 3}.50`).join('\n')

test.each<Size>(['phone', 'desk'])('on a %s the display changes with every word that somebody writes', async (size) => {
  const { page, complaints } = await open(size)
  const name = `Soup season on a ${size}`
  await signIn(page, 'Maya', '#!/library')
  await page.getByRole('button', { name: 'New', exact: true }).click()
  await page.getByRole('menuitem', { name: 'Create Card' }).click()
  await page.getByRole('dialog').getByText('Chalk board').first().click()

  const display = page.frameLocator('iframe[title="Preview of the card"]')
  const headline = page.getByRole('textbox', { name: /^Headline/ })
  await display.getByRole('heading', { name: 'Today' }).waitFor()
  await headline.press('ControlOrMeta+A')
  let written = ''
  for (const word of name.split(' ')) {
    written = `${written} ${word}`.trim()
    await headline.pressSequentially(`${word} `)
    await display.getByRole('heading', { name: written, exact: true }).waitFor()
  }

  await page.getByRole('button', { name: 'Edit the table' }).click()
  await page.getByRole('textbox', { name: 'Dish, row 1', exact: true }).focus()
  await page.evaluate((text) => {
    const clipboardData = new DataTransfer()
    clipboardData.setData('text/plain', text)
    document.activeElement?.dispatchEvent(
      new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }),
    )
  }, dishes)
  await page.getByRole('textbox', { name: 'Dish, row 20', exact: true }).waitFor()
  await expectUsable(page)
  await page.getByRole('dialog', { name: 'Dishes' }).getByRole('button', { name: 'Save' }).click()
  await display.getByText('Soup 20').waitFor()
  await display.getByText('€ 22.50').waitFor()
  await page.getByText('Show prices').click()
  await display.getByText('€ 22.50').waitFor({ state: 'detached' })
  expect(await page.getByLabel('Before each price').count()).toBe(0)
  await expectUsable(page)

  await page.getByRole('button', { name: 'Save', exact: true }).click()
  const card = page.getByRole('row', { name, exact: true })
  await card.click()
  await display.getByRole('heading', { name, exact: true }).waitFor()
  await display.getByText('Soup 20').waitFor()
  expect(await page.getByRole('switch', { name: 'Show prices' }).isChecked()).toBe(false)
  expect(complaints).toEqual([])
})
