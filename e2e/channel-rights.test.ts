import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { deviceTemplate } from '~instance/playlists/playlist'
import { harbourHouse } from '~/testing/people'
import { expectUsable, openBrowser, signIn, waitForPageBelow, type Size } from './browser'

const channels = {
  phone: channel({ name: 'Kiln news', networkId: harbourHouse.id }),
  desk: channel({ name: 'Boat news', networkId: harbourHouse.id }),
}
const noticeboard = deviceTemplate({
  name: 'Noticeboard',
  zones: [{ zoneId: 'board', name: 'Board', type: 'playlist' }],
  layouts: [
    {
      name: 'Landscape',
      targets: [
        {
          width: 1920,
          height: 1080,
          zones: [{ zoneId: 'board', xPosition: 0, yPosition: 0, width: 1280, height: 960 }],
        },
      ],
    },
  ],
})

const open = openBrowser({ channels: Object.values(channels), deviceTemplates: [noticeboard] })

test.each<Size>(['phone', 'desk'])('on a %s somebody who becomes an editor can work at once', async (size) => {
  const { page, complaints } = await open(size)
  const editor = `#!/channels/${channels[size].id}/edit`
  await signIn(page, 'Maya', `${editor}/playlist/settings/permissions`)
  await page.getByText('Editors', { exact: true }).waitFor()
  await expectUsable(page)
  await page.getByText('Approvals', { exact: true }).click()
  await page.getByRole('switch', { name: /Editors need approval/ }).press('Space')
  await page.getByRole('checkbox', { name: 'Adding content' }).waitFor()
  await expectUsable(page)
  await page.getByRole('button', { name: 'Save' }).press('Enter')
  await page.getByText('Your changes are saved.').waitFor()

  await page.getByText('Permissions', { exact: true }).click()
  // What can't be removed says why, also without a pointer.
  await page.getByRole('button', { name: 'Maya Okafor', exact: true }).press('Enter')
  const reason = page.getByText('This permission is inherited from the account and cannot be removed.')
  await reason.waitFor()
  await page.keyboard.press('Escape')
  await reason.waitFor({ state: 'detached' })
  await waitForPageBelow(page)

  const isPhone = size === 'phone'
  await page.getByRole(isPhone ? 'button' : 'combobox', { name: /^Editors/ }).focus()
  if (isPhone) await page.keyboard.press('Enter')
  await page.getByRole('combobox').last().pressSequentially('Jonas')
  await page.getByRole('option', { name: /Jonas/ }).waitFor()
  await page.keyboard.press('ArrowDown')
  await page.keyboard.press('Enter')
  if (isPhone) await page.getByRole('button', { name: 'Done' }).press('Enter')
  await page.getByRole('button', { name: /^Remove Jonas/ }).waitFor()
  await page.getByRole('button', { name: 'Save' }).press('Enter')
  await expect.poll(() => page.getByRole('button', { name: 'Save' }).count()).toBe(0)
  expect(complaints).toEqual([])

  const other = await open(size)
  await signIn(other.page, 'Jonas', editor)
  await other.page.getByRole('tab', { name: 'Preview' }).waitFor()
  expect(await other.page.getByRole('tab', { name: 'Settings' }).count()).toBe(0)
  expect(other.complaints).toEqual([])
})

test.each<Size>(['phone', 'desk'])('on a %s templates show how they divide a screen', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', '#!/channels/settings')
  await page.getByText('Noticeboard').waitFor()
  await expectUsable(page)
  await page.getByText('Noticeboard').click()
  await page.getByRole('dialog').getByText('1280 × 960').waitFor()
  await expectUsable(page)
  expect(complaints).toEqual([])
})
