import { expect, test } from 'vitest'
import { onDay } from '~instance/core/times'
import { person } from '~instance/people/person'
import { place } from '~instance/places/place'
import { harbourHouse } from '~/testing/people'
import { readTable } from '../build/texts/tables'
import { expectNoSidewaysScrolling, expectNothingCut, openBrowser, signIn } from './browser'
import { lena } from './organisation'

const speakers = { de: 'Lena', ar: 'Salma', fi: 'Aino', th: 'Malee', ja: 'Yuki' }
const others = Object.entries(speakers)
  .filter(([, firstName]) => firstName !== lena.firstName)
  .map(([defaultLanguage, firstName]) => ({
    ...person({ firstName, lastName: 'Lind', homeNetworkId: harbourHouse.id, preferences: { defaultLanguage } }),
    offer: lena.offer,
  }))
const hazel = place({ name: 'Hazel', locationId: harbourHouse.id })

const open = openBrowser({ people: [lena, ...others], places: [hazel] })

test('the page itself asks for the person’s language on the next visit, and the client takes that answer', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Lena', '#!/browse/home')
  const home = page.locator('html[lang=de] main h2').first()
  await home.waitFor()
  await page.reload()
  await home.waitFor()
  const askedBy = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => name.includes('/lang/de.json'))
      .map(({ initiatorType }) => initiatorType),
  )
  expect(askedBy).toEqual(['link'])
  expect(complaints).toEqual([])
})

test.each(Object.entries(speakers))('home and a booking fit on a phone in %s', async (language, name) => {
  const { page, complaints, close } = await open('phone')
  await signIn(page, name, '#!/browse/home')
  await page.locator(`html[lang=${language}] main h2`).first().waitFor()
  await expectNoSidewaysScrolling(page)
  await expectNothingCut(page)

  await page.evaluate(
    (address) => (location.hash = address),
    `#!/browse/places/workspaces?resourceid=${hazel.id}&start=${onDay(1, '10:00')}&duration=60`,
  )
  const dialog = page.getByRole('dialog')
  const [, book] = readTable(language)['EMPLOYEEAPP.RESERVATIONS.ACTIONS.BOOK'] ?? []
  await dialog.getByRole('button', { name: book || 'Book', exact: true }).click()
  await dialog.getByRole('button', { name: 'Hazel' }).last().waitFor()
  await expectNoSidewaysScrolling(page)
  await expectNothingCut(page)
  expect(complaints).toEqual([])
  await close()
})
