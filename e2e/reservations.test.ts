import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { onDay, quarterFromNow } from '~instance/core/times'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { harbourHouse, jonas } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const booth = place({ name: 'Call 1', locationId: harbourHouse.id })
const names = Array.from({ length: 60 }, (_, index) => `Call number ${index + 1}.`)
const open = openBrowser({
  places: [booth],
  bookings: [
    booking({
      title: 'Shelf plan',
      resourceIds: [booth.id],
      attendeeIds: [jonas.id],
      startAt: quarterFromNow(0),
      endAt: quarterFromNow(30),
    }),
    ...names.map((title, index) =>
      booking({
        title,
        resourceIds: [booth.id],
        attendeeIds: [jonas.id],
        startAt: onDay(index + 1, '10:00'),
        endAt: onDay(index + 1, '10:30'),
      }),
    ),
  ],
})

test.each<Size>(['phone', 'desk'])('on a %s somebody finds all their bookings, the next one first', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Jonas', '#!/browse/reservations')
  const checkIn = page.getByRole('button', { name: 'Check in: Shelf plan' })
  await checkIn.waitFor()
  await expectUsable(page)
  expect((await checkIn.boundingBox())?.y).toBeLessThan(700)

  await page.getByRole('combobox', { name: 'Search your reservations' }).fill('number 42')
  await page.getByRole('option', { name: /Call number 42/ }).waitFor()
  await page.keyboard.press('Enter')
  await page.getByRole('dialog').getByText('Call number 42.').first().waitFor()
  await expectUsable(page)
  expect(page.url()).toContain('eventid=')
  await page.reload()
  await page.getByRole('dialog').getByText('Call number 42.').first().waitFor()
  await page.keyboard.press('Escape')
  await page.waitForURL((address) => !address.href.includes('eventid='))

  const rows = await readListTo(names.at(-1) ?? '', page)
  expect(rows.filter((row) => row.startsWith('Call number'))).toEqual(names)
  const isHeading = (row = '# ') => row.startsWith('# ')
  expect(rows.filter((row, index) => isHeading(row) && isHeading(rows[index + 1]))).toEqual([])
  expect(complaints).toEqual([])
})

/** The names of all rows, headings with a mark, in the order in which they come while somebody scrolls to the last. */
async function readListTo(last: string, page: Page): Promise<string[]> {
  const known = new Map<number, string>()
  const read = () =>
    page
      .getByRole('grid', { name: 'Your reservations' })
      .locator('[data-item]')
      .evaluateAll((rows) =>
        rows.map((row) => [Number(row.getAttribute('data-item')), row.ariaLabel ?? `# ${row.textContent}`] as const),
      )
  const readOn = async () => {
    for (const [place, name] of await read()) known.set(place, name)
    await page.evaluate(() => {
      window.scrollBy(0, 300)
      return new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)))
    })
    return [...known.values()].some((name) => name.startsWith(last))
  }
  await expect.poll(readOn).toBe(true)
  return [...known].toSorted(([one], [other]) => one - other).map(([, name]) => name)
}
