import type { FrameLocator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { harbourHouse, jonas } from '~/testing/people'
import { expectUsable, openBrowser } from './browser'
import { served } from './serve-client'

const guests = ['Ann', 'Bo', 'Cy', 'Di'].map((firstName) =>
  visitor({ firstName, lastName: 'Larkfield', email: `${firstName.toLowerCase()}@larkfield.example` }),
)
const open = openBrowser({
  visitors: guests,
  visits: guests.map(({ id }) => visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: [id] })),
})

async function standBefore(isLying: boolean): Promise<{ page: Page; app: FrameLocator; complaints: string[] }> {
  const { page, complaints } = await open('desk')
  await page.setViewportSize(isLying ? { width: 1700, height: 860 } : { width: 1250, height: 1340 })
  await page.goto(`${served.client}/demo/kiosk?place=${harbourHouse.id}`)
  if (isLying) await page.getByRole('button', { name: 'Turn it' }).click()
  const app = page.frameLocator('#app')
  await app.getByRole('button', { name: 'I’m expected' }).waitFor()
  return { page, app, complaints }
}

test.each([
  ['upright', false, 0],
  ['lying', true, 2],
])(
  'at a tablet that stands %s, guests come by their code or their address, and get their badges',
  async (_, isLying, first) => {
    const { page, app, complaints } = await standBefore(isLying)
    const [one, other] = guests.slice(first)
    const tray = page.getByRole('img', { name: 'A badge' })
    await expectUsable(page, app)
    await page.getByRole('button', { name: `Scan code of ${one?.firstName} Larkfield` }).click()
    await tray.first().waitFor()
    await expectUsable(page, app)
    await app.getByRole('button', { name: 'Done' }).click()

    await app.getByRole('button', { name: 'I’m expected' }).click()
    for (const key of other?.email ?? '') await app.getByRole('button', { name: key, exact: true }).click()
    await expectUsable(page, app)
    await app.getByRole('button', { name: 'That’s me' }).click()
    await tray.nth(1).waitFor()
    expect(complaints).toEqual([])
  },
)
