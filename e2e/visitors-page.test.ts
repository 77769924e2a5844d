/*
 * Lets a receptionist check in two visitors together, then one member of a party on their own. The
 * visitors, their visits to Jonas and the permissions Hannah needs at the location are handed to
 * openBrowser before any test runs. Each size works with four guests of its own.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { hannah, harbourHouse, jonas } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const guest = (firstName: string) =>
  visitor({ firstName, lastName: 'Larkfield', email: `${firstName.toLowerCase()}@larkfield.example` })
const sizes: Size[] = ['phone', 'desk']
/** Each size has its own, so that neither finds them checked in already. */
const guests = { phone: ['Ann', 'Bo', 'Cy', 'Di'].map(guest), desk: ['Ed', 'Flo', 'Gus', 'Hal'].map(guest) }
/**
 * One call makes one visit, however many visitors it has.
 */
const toJonas = (...visitorIds: string[]) => visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds })

const open = openBrowser({
  visitors: Object.values(guests).flat(),
  visits: sizes.flatMap((size) => {
    // For the phone, Ann and Bo get a visit each, while Cy and Di share the third.
    const [one, other, ...party] = guests[size].map(({ id }) => id)
    return [toJonas(one ?? ''), toJonas(other ?? ''), toJonas(...party)]
  }),
  gatekeepers: [
    {
      ...newRecord(),
      locationId: harbourHouse.id,
      targets: [{ id: hannah.id }],
      permissions: Object.values(VisitorsEnums.GatekeeperPermission),
    },
  ],
})

/**
 * The place counts from zero in the guests of that size: place 3 on the phone is Di Larkfield.
 */
const nameOf = (size: Size, place: number) => `${guests[size][place]?.firstName} Larkfield`
const row = (page: Page, name: string) => page.getByRole('row', { name })

test.each(sizes)(
  'on a %s the reception checks in several people at once, and looks after one of a party',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Hannah', '#!/browse/visitors')
    await row(page, nameOf(size, 0)).waitFor()
    await expectUsable(page)

    for (const place of [0, 1]) await page.getByRole('checkbox', { name: nameOf(size, place) }).click()
    await page.getByRole('button', { name: 'Check in 2' }).click()
    await row(page, nameOf(size, 0))
      .getByText(/^Checked in \d/)
      .waitFor()

    await row(page, nameOf(size, 2)).click()
    // The party's row opens under the name of one guest “and 1 more”.
    const party = page.getByRole('dialog', { name: /and 1 more/ })
    await party.getByRole('row', { name: nameOf(size, 3) }).waitFor()
    await expectUsable(page)
    await party.getByRole('row', { name: nameOf(size, 3) }).click()
    const drawer = page.getByRole('dialog', { name: nameOf(size, 3) })
    await drawer.getByLabel('First name').fill('Somebody else')
    // Escape with an unsaved name brings up a question instead of closing the drawer. Cancel then
    // drops the edit, so the guest is checked in under the old name.
    await page.keyboard.press('Escape')
    await page.getByRole('button', { name: 'Continue editing' }).click()
    await drawer.getByRole('button', { name: 'Cancel', exact: true }).click()
    await expectUsable(page)
    await drawer.getByRole('button', { name: 'Check in' }).click()
    await drawer.waitFor({ state: 'detached' })
    // The drawer lay above the party, which must now count one guest and not both.
    await party.getByText('1 of 2 are here').waitFor()
    expect(complaints).toEqual([])
  },
)
