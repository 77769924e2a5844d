/*
 * Takes an owner through the list of users: searching, looking at details and suspending in the
 * first test, inviting from a spreadsheet in the second. Each test runs once for each size at the
 * same organisation, so the runs use different people and addresses.
 */
import { expect, test } from 'vitest'
import writeWorkbook from 'write-excel-file/node'
import { expectUsable, openBrowser, signIn, waitForPageBelow } from './browser'

const openPage = openBrowser()

test.each(['phone', 'desk'] as const)(
  'an owner finds somebody while typing, looks at their details, and suspends two at once, on a %s',
  async (size) => {
    const { page, complaints, close } = await openPage(size)
    await signIn(page, 'Maya', '#!/users')
    // The run suspends these two, so the other size needs a pair of its own.
    const [first = '', second = ''] = size === 'phone' ? ['Priya Raman', 'Kofi Mensah'] : ['Jin Park', 'Mei Tanaka']
    await page.getByRole('searchbox').fill(first)
    // Once the second name is gone, the list has been narrowed to what was typed.
    await page.getByText(second).waitFor({ state: 'detached' })
    await page.waitForURL(/userlibrary\?search=/)
    await page.getByRole('row', { name: first }).click()
    await page.getByRole('dialog').getByText(first).first().waitFor()
    await page.waitForURL(/userlibrary\/user\//)
    // Going back must close the details and keep the search in the address.
    await page.goBack()
    await page.waitForURL(/userlibrary\?search=/)
    await waitForPageBelow(page)

    // The search hides the second person, and both have to be in the list to be chosen.
    await page.getByRole('searchbox').fill('')
    await page.getByRole('button', { name: 'Show as rows' }).click()
    for (const name of [first, second]) await page.getByRole('checkbox', { name }).click()
    await expectUsable(page)
    await page.getByRole('toolbar', { name: '2 selected' }).getByRole('button', { name: 'Suspend' }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Suspend' }).click()
    await waitForPageBelow(page)

    // On a phone the groups have to be opened first.
    if (size === 'phone') await page.getByRole('button', { name: 'Everyone' }).click()
    await expectUsable(page)
    await page.getByRole('treeitem', { name: 'Suspended' }).click()
    for (const name of [first, second]) await page.getByRole('row', { name }).waitFor()
    expect(complaints).toEqual([])
    await close()
  },
)

test.each(['phone', 'desk'] as const)(
  'an owner corrects an address from a spreadsheet, and sees that all are invited, on a %s',
  async (size) => {
    const { page, complaints, close } = await openPage(size)
    await signIn(page, 'Maya', '#!/users')
    await page.getByRole('button', { name: 'Invite people' }).click()
    const dialog = page.getByRole('dialog')
    await dialog.getByRole('button', { name: 'Choose a spreadsheet' }).waitFor()
    // The doubled @ spoils the second address on purpose, which gives “1 of 2”.
    const rows = [['Email'], [`ada.${size}@newcomers.example`], [`bo.${size}@@newcomers.example`]]
    const buffer = await writeWorkbook(rows, { sheet: 'People' }).toBuffer()
    const file = { name: 'people.xlsx', mimeType: 'application/octet-stream', buffer }
    await dialog.locator('input[type=file]').setInputFiles(file)
    await dialog.getByText('1 of 2 people need a correction.').waitFor()
    await expectUsable(page)
    // Corrected in the dialog, the address counts again, so the button offers two invitations
    // without another upload.
    await dialog.getByRole('textbox', { name: 'Email', exact: true }).first().fill(`bo.${size}@newcomers.example`)
    await dialog.getByRole('button', { name: 'Send 2 invitations' }).click()
    await page.getByRole('button', { name: '2 sent' }).waitFor()
    await expectUsable(page)
    expect(complaints).toEqual([])
    await close()
  },
)
