import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import type { Passport } from '~instance/passports/passport'
import { newRecord } from '~instance/core/table'
import { content } from '~instance/library/content'
import { contentIn } from '~instance/playlists/playlist'
import { userGroup } from '~instance/user-groups/user-group'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { PublishingEnums } from '~/platform/enums/publishing-enums'
import { ownAccount } from '~/testing/people'
import { served } from './serve-client'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const pots = ['Bowl', 'Jug', 'Plate'].map((name) =>
  content({ name, description: '<script>document.title = "taken over"</script>', picture: 'lunch.svg' }),
)
const mailSettings = { schedule: { type: PublishingEnums.EmailFrequency.OnDemand } }
const kiln = (size: Size) => channel({ name: `Kiln on a ${size}`, mailSettings })
const channels = [kiln('phone'), kiln('desk')]
const potters = userGroup({ name: 'Potters' })
const gong: Passport = {
  ...newRecord(),
  applicationName: 'gong',
  name: 'Gong',
  accountName: 'Gong',
  chats: ['Clay', 'Glazes'].map((name) => ({ id: name, name })),
}
const open = openBrowser({
  accounts: [{ ...ownAccount, features: { [PlatformEnums.Features.ChannelEmailNotification.name]: true } }],
  channels,
  contents: pots,
  playlistSources: channels.flatMap((one) => pots.map((pot) => contentIn(one, pot))),
  userGroups: [potters],
  passports: [gong],
})

test.each<Size>(['phone', 'desk'])(
  'on a %s contents are mailed and posted to a chat, and a digest gets its day',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', `#!/channels/${kiln(size).id}/edit/playlist/edit`)
    const isPhone = size === 'phone'
    const dialog = page.getByRole('dialog')

    await page.getByRole('row', { name: /Bowl/ }).waitFor()
    if (isPhone) {
      await page.getByRole('button', { name: 'More for Bowl' }).click()
      await page.getByRole('menuitem', { name: 'Select' }).click()
    }
    for (const { name } of pots) await page.getByRole('checkbox', { name: `Select ${name}` }).check({ force: true })
    await page.getByRole('toolbar').getByRole('button', { name: 'Send by email' }).click()
    await dialog.getByText('People whom you choose').click()
    const recipients = dialog.getByRole(isPhone ? 'button' : 'combobox', { name: 'Recipients' })
    await recipients.click()
    for (const name of ['Jonas', 'Potters']) {
      await page.keyboard.type(name)
      await page.getByRole('option', { name }).first().click()
    }
    await page.keyboard.type(`${size}@press.example`)
    if (isPhone) await page.getByRole('button', { name: 'Done' }).click()
    await page.frameLocator('iframe[title=Email]').getByText('Jug').waitFor()
    if (!isPhone) await expectUsable(page)
    await dialog.getByRole('button', { name: 'Send', exact: true }).click()
    await dialog.waitFor({ state: 'detached' })
    const sent = await page.request.get(`${served.client}/demo`)
    expect(await sent.text()).toContain(`${size}@press.example`)

    await page.goto(`${served.client}/console/#!/channels/${kiln(size).id}/edit/playlist/publish?view=email`)
    await page.getByText('As a digest').click()
    await page.getByRole('button', { name: /How often/ }).click()
    await page.getByRole('option', { name: 'Every week' }).click()
    await page.getByRole('button', { name: /^Monday/ }).press('Enter')
    await page.getByRole('option', { name: 'Friday' }).click()
    await expectUsable(page)
    await page.getByRole('button', { name: 'Save' }).click()
    await page.getByRole('button', { name: 'Save' }).waitFor({ state: 'detached' })

    await page.getByRole('tab', { name: /^Chats/ }).click()
    await page.getByRole('button', { name: 'Add a chat' }).click()
    await dialog.getByRole(isPhone ? 'button' : 'combobox', { name: /^Chat( Find|$)/ }).click()
    await page.getByRole('option', { name: 'Glazes' }).click()
    await dialog.getByText('What happens later').waitFor()
    await expectUsable(page)
    await dialog.getByRole('button', { name: 'Add', exact: true }).click()
    await page.getByRole('tab', { name: 'Chats 1' }).waitFor()
    await expectUsable(page)
    expect(await page.title()).not.toContain('taken over')
    expect(complaints).toEqual([])
  },
)
