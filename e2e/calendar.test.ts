import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { type Size, expectUsable, openBrowser, signIn } from './browser'
import { largeBuilding } from './large-building'

const open = openBrowser(largeBuilding)

async function openCalendar(size: Size) {
  const { page, complaints, close } = await open(size)
  await signIn(page, 'Solveig', '#!/browse/concierge')
  const calendar = page.getByRole('region', { name: 'Calendar' })
  // The second click finds the calendar in place of the button, and opens nothing there.
  await page.getByRole('button', { name: 'Show Spinning mill' }).dblclick()
  await calendar.locator('[data-event]').first().waitFor()
  return { page, complaints, close, calendar }
}

test.each<Size>(['phone', 'desk'])('names and hours stay while a %s scrolls through 400 rooms', async (size) => {
  const { page, complaints, close, calendar } = await openCalendar(size)
  await expectUsable(page)
  for (const direction of ['ltr', 'rtl']) {
    await page.evaluate((dir) => (document.documentElement.dir = dir), direction)
    await calendar.evaluate(
      (box, isRtl) => box.scrollTo({ left: isRtl ? -3000 : 3000, top: 3000 }),
      direction === 'rtl',
    )
    const box = await calendar.boundingBox()
    const room = calendar.getByRole('group').filter({ has: page.locator('[data-event]') })
    await room.first().waitFor()
    await expect
      .poll(() => calendar.evaluate(hasNamesAndHours), { message: `${direction} ${box?.width}` })
      .toEqual({ names: true, hours: true })
  }
  expect(complaints).toEqual([])
  await close()
})

test('the way from the first of 400 rooms to the last takes few requests', async () => {
  const { page, close, calendar } = await openCalendar('desk')
  let requests = 0
  page.on('request', (request) => (requests += Number(request.url().includes('/concierge/events/me'))))
  const isAtEnd = () =>
    calendar.evaluate((box) => {
      box.scrollTop += 600
      return box.scrollTop + box.clientHeight >= box.scrollHeight - 1
    })
  while (!(await isAtEnd())) await page.waitForTimeout(30)
  await calendar.getByRole('group', { name: 'Room 400' }).locator('[data-event]').first().waitFor()
  expect(requests).toBeLessThanOrEqual(20)
  await close()
})

test.each<Size>(['phone', 'desk'])('on a %s people find a room, and its bookings as a list', async (size) => {
  const { page, complaints, close, calendar } = await openCalendar(size)
  if (size === 'phone') await page.getByRole('button', { name: 'Search the calendar' }).click()
  await page.getByRole('combobox', { name: 'Search places and reservations' }).fill('Room 333')
  await page.getByRole('option', { name: 'Room 333 Spinning mill' }).click()
  await calendar.getByRole('group', { name: 'Room 333' }).locator('[data-event]').first().waitFor()

  await page.getByRole('tab', { name: 'List' }).click()
  // Around seven it also has a button to check in.
  const booking = page.getByRole('button', { name: /Room 001 at 07/ }).first()
  await booking.waitFor()
  await expectUsable(page)
  await page.reload()
  await booking.click()
  await page.getByRole('dialog').waitFor()
  expect(complaints).toEqual([])
  await close()
})

test('with the keyboard alone people reach a booking, look at it and come back', async () => {
  const { page, close, calendar } = await openCalendar('desk')
  await focusBefore(page)
  await page.keyboard.press('Tab')
  await page.keyboard.press('ArrowDown')
  await page.keyboard.press('ArrowRight')
  const title = () => page.evaluate(() => document.activeElement?.getAttribute('data-event'))
  const chosen = await title()
  expect(chosen).toBeTruthy()
  await page.keyboard.press('Enter')
  await page.getByRole('dialog').waitFor()
  await page.keyboard.press('Escape')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await expect.poll(title).toBe(chosen)
  await page.keyboard.press('Tab')
  expect(await calendar.evaluate((box) => box.contains(document.activeElement))).toBe(false)
  await close()
})

test.each<Size>(['phone', 'desk'])(
  'on a %s, ten of 400 rooms are chosen, saved, and back after a reload',
  async (size) => {
    const { page, complaints, close, calendar } = await openCalendar(size)
    const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click()
    const openFilters = () => press(/^Filters/)
    if (size === 'phone') await openFilters()
    await press(/400 places/)
    const all = page.getByRole('checkbox', { name: /^All / })
    await all.uncheck()
    await page.getByRole('searchbox', { name: 'Name, floor or building' }).fill('room 39')
    await page.getByRole('checkbox', { name: 'All 10' }).check()
    await expectUsable(page)
    await press('Show 10 places')
    await page.getByRole('checkbox').first().waitFor({ state: 'detached' })

    if (size === 'phone') await press('Save, rename or delete')
    else await press('Dashboard')
    await page.getByRole('menuitem', { name: 'Save as new' }).click()
    await page.getByRole('textbox', { name: 'Name this dashboard' }).fill('Top floor')
    await press('Save')
    await page.getByRole('textbox', { name: 'Name this dashboard' }).waitFor({ state: 'detached' })
    if (size === 'phone') {
      await expectUsable(page)
      await press('Apply')
    } else await page.getByRole('button', { name: 'Top floor' }).waitFor()
    await calendar.getByRole('group', { name: 'Room 390' }).waitFor()

    await page.reload()
    await calendar.getByRole('group', { name: 'Room 390' }).waitFor()
    if (size === 'phone') await openFilters()
    await page.getByText('Top floor').or(page.locator('input[value="Top floor"]')).first().waitFor()
    expect(complaints).toEqual([])
    await close()
  },
)

/** Whether the first name in sight stands at the edge where people begin to read, and an hour at the top or that edge. */
function hasNamesAndHours(box: Element) {
  const frame = box.getBoundingClientRect()
  const isInside = (element: Element) => {
    const { top, bottom, left, right, width } = element.getBoundingClientRect()
    const [x, y] = [(left + right) / 2, (top + bottom) / 2]
    const isWithin = x > frame.left && x < frame.right && y > frame.top && y < frame.bottom
    return width > 0 && isWithin && element.contains(document.elementFromPoint(x, y))
  }
  const hours = [...box.querySelectorAll('span')].filter(({ textContent }) => /^\d+ [AP]M$/.test(textContent ?? ''))
  const names = [...box.querySelectorAll('[aria-haspopup=menu]')]
  return { names: names.some(isInside), hours: hours.some(isInside) }
}

/** On the last control before the calendar. */
const focusBefore = (page: Page) =>
  page.evaluate(() => {
    const box = document.querySelector('[role=region][tabindex]')
    const controls = [...document.querySelectorAll<HTMLElement>('main button, main input')]
    const before = controls.filter(
      (control) => box && control.compareDocumentPosition(box) & Node.DOCUMENT_POSITION_FOLLOWING,
    )
    before.at(-1)?.focus()
  })
