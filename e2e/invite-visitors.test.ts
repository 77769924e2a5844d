import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { visitor } from '~instance/visitors/visitor'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const [nuria, otto] = [
  visitor({ firstName: 'Nuria', lastName: 'Vidal', email: 'nuria@vidal.example' }),
  visitor({ firstName: 'Otto', lastName: 'Winther', email: 'otto@winther.example' }),
]
const open = openBrowser({ visitors: [nuria, otto].flatMap((one) => one ?? []) })
const sizes: [Size][] = [['phone'], ['desk']]

async function openInvitation(page: Page) {
  await signIn(page, 'Jonas', '#!/browse/visitors')
  await page.getByRole('button', { name: 'Invite a visitor' }).first().click()
  const drawer = page.getByRole('dialog', { name: 'Invite a visitor' })
  await drawer.getByText('Harbour House').or(drawer.locator('input[value="Harbour House"]')).first().waitFor()
  return drawer
}

test.each(sizes)('on a %s somebody is invited by three letters and a tap, and is in the list', async (size) => {
  const { page, complaints } = await open(size)
  const drawer = await openInvitation(page)
  await expectUsable(page)
  const field =
    size === 'phone'
      ? drawer.getByRole('button', { name: /^Visitor/ })
      : drawer.getByRole('combobox', { name: 'Visitor' })
  await field.first().click()
  await page.keyboard.type('nur')
  await page.getByRole('option', { name: /Nuria Vidal/ }).click()
  await drawer.getByRole('button', { name: 'Invite Nuria Vidal' }).click()
  await drawer.waitFor({ state: 'detached' })
  await page.getByRole('main').getByText('Nuria Vidal').first().waitFor()
  expect(complaints).toEqual([])
})

test('with the keyboard alone two people are invited', async () => {
  const { page, complaints } = await open('desk')
  const drawer = await openInvitation(page)
  const choose = async (letters: string, name: string) => {
    await page.keyboard.type(letters)
    await page.getByRole('option', { name }).waitFor()
    await page.keyboard.press('ArrowDown')
    await page.keyboard.press('Enter')
  }
  const press = async (name: string) => {
    const button = drawer.getByRole('button', { name, exact: true })
    for (let tabs = 0; tabs < 30 && !(await button.evaluate((it) => it === document.activeElement)); tabs++) {
      await page.keyboard.press('Tab')
    }
    await page.keyboard.press('Enter')
  }
  await drawer.getByRole('combobox', { name: 'Visitor' }).focus()
  await choose('otto', 'Otto Winther')
  await press('Add another')
  await page.getByRole('heading', { name: 'Who’s coming?' }).waitFor()
  await choose('nur', 'Nuria Vidal')
  await expectUsable(page)
  await page.getByRole('button', { name: 'Next', exact: true }).focus()
  await page.keyboard.press('Enter')
  await press('Invite 2 visitors')
  await page.getByText('2 visitors are invited.').waitFor()
  expect(complaints).toEqual([])
})
