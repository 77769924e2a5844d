/*
 * Has an owner find one visitor among 400, rename them, see the new name at their visit, and add a
 * question for registration. Both sizes share the records, so what a run writes carries its size.
 */
import { expect, test } from 'vitest'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { harbourHouse, jonas } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size, waitForPageBelow } from './browser'

/**
 * Last names run from No-1 to No-400, so many that the one looked for has to be searched.
 */
const guests = Array.from({ length: 400 }, (_, index) =>
  visitor({ firstName: 'Guest', lastName: `No-${index + 1}`, email: `guest${index + 1}@many.example` }),
)
/**
 * The slice from 376 to 377 holds a single guest, at index 376: No-377, the one with a visit.
 */
const open = openBrowser({
  visitors: guests,
  visits: [
    visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: guests.slice(376, 377).map(({ id }) => id) }),
  ],
})

test.each<Size>(['phone', 'desk'])(
  'on a %s, an owner finds a visitor and their visit, and settles what visitors are asked',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', '#!/visitors')
    await page.getByRole('searchbox').fill('No-377')
    await page.getByRole('row', { name: /No-377/ }).click()
    const drawer = page.getByRole('dialog')
    // Just the first name changes. The last name stays No-377, so the run for the other size finds
    // the same visitor again.
    await drawer.getByRole('textbox', { name: /First name/ }).fill(`Gwen from the ${size}`)
    await drawer.getByRole('button', { name: 'Save' }).click()
    await page.getByRole('row', { name: `Gwen from the ${size}` }).waitFor()
    await expectUsable(page)

    // Whom people look for stays.
    await page.getByRole('button', { name: 'Visits', exact: true }).click()
    await page.getByRole('row', { name: `Gwen from the ${size}` }).waitFor()
    await expectUsable(page)

    await page.getByRole('tab', { name: 'Settings' }).click()
    await page.getByRole('switch').first().waitFor()
    await expectUsable(page)
    await page
      .getByRole('tab', { name: 'Registration' })
      .or(page.getByRole('link', { name: 'Registration' }))
      .click()
    await page.getByRole('button', { name: 'Add question' }).click()
    await page.getByRole('textbox', { name: /What do you ask/ }).fill(`Allergies, ${size}`)
    await page.getByRole('button', { name: 'Add', exact: true }).click()
    await page.getByRole('row', { name: `Allergies, ${size}` }).waitFor()
    await waitForPageBelow(page)
    await expectUsable(page)
    await page.getByRole('button', { name: 'Preview' }).click()
    // The preview shows the question as a labelled field, not just as a row in the settings.
    await page.getByRole('dialog').getByLabel(`Allergies, ${size}`).waitFor()
    expect(complaints).toEqual([])
  },
)
