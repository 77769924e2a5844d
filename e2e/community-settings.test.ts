import { expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { jonas, maya, ownAccount } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const sizes: Size[] = ['phone', 'desk']
const gardens = sizes.map((size) =>
  community({ name: `Garden for a ${size}`, memberIds: [maya.id, jonas.id], membershipMode: 'OptIn' }),
)
const features = { [PlatformEnums.Features.DocumentLibrary.name]: true }
const open = openBrowser({ accounts: [{ ...ownAccount, features }], feeds: gardens })

test.each(sizes)(
  'on a %s whoever runs a community puts links beside its posts, and opens a place for files',
  async (size) => {
    const { page, complaints } = await open(size)
    const garden = gardens[sizes.indexOf(size)]!
    await signIn(page, 'Maya', `#!/browse/community/${garden.id}`)
    await page.getByRole('button', { name: 'Settings' }).click()
    const settings = page.getByRole('dialog', { name: garden.name })
    const openTab = async (name: string) => {
      const tabs = settings.getByRole('navigation')
      await tabs.waitFor()
      const tab = tabs.getByRole(size === 'phone' ? 'tab' : 'button', { name, exact: true })
      if (await tab.isVisible()) return tab.click()
      await tabs.locator('[aria-haspopup]').click()
      await page.locator('[role^=menuitem]', { hasText: name }).click()
    }

    await openTab('Widgets')
    await settings.getByRole('button', { name: 'Add', exact: true }).click()
    await page.getByRole('menuitem', { name: 'Shortcuts' }).click()
    const widget = page.getByRole('dialog', { name: 'Shortcuts' })
    await widget.getByRole('button', { name: 'Add a shortcut' }).click()
    await widget.getByRole('textbox', { name: 'Text' }).fill('Who waters when')
    await widget.getByRole('textbox', { name: 'Address' }).fill('garden.example/plan')
    await expectUsable(page)
    await widget.getByRole('button', { name: 'Apply' }).click()
    await settings.getByRole('button', { name: 'Save', exact: true }).click()
    await page.getByText('Your changes are saved.').waitFor()

    await openTab('Document library')
    await settings.getByRole('button', { name: 'Create a library' }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Create', exact: true }).click()
    await settings.getByRole('button', { name: 'Open the files' }).click()
    await page.getByRole('heading', { name: 'Files' }).waitFor()
    await expectUsable(page)
    await page.getByRole('tab', { name: 'Posts' }).click()
    // There they wait above the posts.
    if (size === 'phone') await page.getByRole('button', { name: 'Shortcuts' }).click()
    const link = page.getByRole('link', { name: 'Who waters when' })
    expect(await link.getAttribute('href')).toBe('https://garden.example/plan')
    expect(complaints).toEqual([])
  },
)
