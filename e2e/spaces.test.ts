/*
 * Takes an owner through the settings for communities and on to creating one, once for each size.
 * Both runs work on the same organisation, so neither may count on the state in which the other
 * has left it. The feature is switched on in the account that is handed to openBrowser.
 */
import { expect, test } from 'vitest'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { ownAccount } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const features = { [PlatformEnums.Features.EmployeeAppCommunities.name]: true }
const open = openBrowser({ accounts: [{ ...ownAccount, features }] })

test.each<Size>(['phone', 'desk'])(
  'on a %s the owner settles who may start communities, and begins one with a sign of its own',
  async (size) => {
    const { page, complaints, close } = await open(size)
    await signIn(page, 'Maya', '#!/spaces/settings')
    const rule = page.getByRole('button', { name: /Who may start communities/ })
    // The test picks whichever choice isn't set: from “Everybody” it goes to “Publishers”, and
    // from there back. So there is a change to save in each run.
    const isForEverybody = (await rule.textContent())?.includes('Everybody')
    await rule.click()
    await page.getByRole('option', { name: isForEverybody ? 'Publishers' : 'Everybody' }).click()
    await expectUsable(page)
    await page.getByRole('button', { name: 'Save' }).click()
    await page.getByText('Your changes are saved.').waitFor()

    // Depending on the layout this is a link or a tab.
    await page
      .getByRole('link', { name: 'Communities' })
      .or(page.getByRole('tab', { name: 'Communities' }))
      .click()
    await page.getByRole('button', { name: 'Create Space' }).click()
    // The time keeps the name apart from those of other runs and tries.
    const name = `Night swimmers ${Date.now()}`
    await page.getByRole('textbox', { name: 'Name' }).fill(name)
    await page.getByRole('button', { name: 'Change picture' }).click()
    // Space chooses what has the focus; the marks themselves lie under their pictures.
    await page.getByRole('radio', { name: 'coffee, tea' }).press('Space')
    await expectUsable(page)
    await page.getByRole('button', { name: 'Apply' }).click()
    await page.getByRole('button', { name: 'Create', exact: true }).click()
    await page.getByText(name).waitFor()
    await expectUsable(page)
    expect(complaints).toEqual([])
    await close()
  },
)
