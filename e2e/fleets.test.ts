import writeWorkbook from 'write-excel-file/node'
import { expect, test } from 'vitest'
import { device } from '~instance/devices/device'
import { player } from '~instance/player/player'
import { harbourHouse, millYard } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const open = openBrowser({
  devices: [
    device({ name: 'Canteen', networkId: harbourHouse.id }),
    device({ name: 'Workshop', networkId: millYard.id, status: 'Failed' }),
  ],
  players: ['AAA111', 'BBB222'].map((code) => player(code, { serialNumber: `S-${code}` })),
})

/** One place is nonsense, and one display isn't there. */
const rows = [
  ['SerialNumber', 'Location'],
  ['S-AAA111', harbourHouse.id],
  ['S-BBB222', 'the attic'],
  ['S-XXX', harbourHouse.id],
]

test.each<Size>(['phone', 'desk'])(
  'on a %s somebody registers the displays of a file, finds them in the list, and looks after one in trouble',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', '#!/devices/register?mode=serialnumber')
    const choosing = page.waitForEvent('filechooser')
    await page.getByRole('button', { name: 'Choose a spreadsheet' }).press('Enter')
    const buffer = await writeWorkbook(rows, { sheet: 'Displays' }).toBuffer()
    const mimeType = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'
    await (await choosing).setFiles({ name: 'displays.xlsx', mimeType, buffer })
    await page.getByText('3 displays in the file').waitFor()
    await expectUsable(page)
    await page.getByRole('button', { name: 'Register 3 displays' }).press('Enter')

    // The pane goes along to the list.
    await page.getByText(/Invalid GUID 'the attic'/).waitFor()
    await page.getByRole('link', { name: 'Back' }).press('Enter')
    await page.getByRole('heading', { name: /^Displays/, level: 1 }).waitFor()
    await page.getByRole('button', { name: 'Register 3 displays' }).press('Enter')
    await page.getByText('2/3 displays registered').waitFor()
    await page.getByText('No display with this number is waiting.').waitFor()
    await page.getByRole('button', { name: 'Close', exact: true }).press('Enter')
    const row = (name: string) => page.getByRole('row').filter({ hasText: name })
    await row('S-AAA111').waitFor()
    await row('S-BBB222').waitFor()
    await expectUsable(page)

    await page.getByRole('button', { name: 'Needs a look 1' }).click()
    await expect.poll(() => page.getByRole('row').count()).toBe(1)
    await row('Workshop').getByRole('button').last().press('Enter')
    await page.getByRole('menuitem', { name: 'Move' }).press('Enter')
    const dialog = page.getByRole('dialog')
    await dialog.getByRole('treeitem', { name: 'Harbour House' }).press('Enter')
    await dialog.getByRole('button', { name: 'Choose location' }).press('Enter')
    await row('Workshop').getByText('Harbour House').waitFor()
    await expectUsable(page)

    await page.goto(page.url().replace(/#.*/, '#!/devices/register?mode=chromecdm'))
    const arriving = page.waitForEvent('download')
    await page.getByRole('button', { name: 'Create policy file' }).click()
    expect((await arriving).suggestedFilename()).toBe('policy.json')
    await page.getByText('Your policy file was created successfully').waitFor()
    expect(complaints).toEqual([])
  },
)
