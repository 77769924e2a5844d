/*
 * Tests the brand page, whose colours and logo are kept apart from its card templates. Each test
 * opens the page on a fresh instance, changes something through the screen and compares the stored
 * portal and templates. Failures are brought about by giving the instance's network a list of
 * troubles and taken away by emptying it. Together the tests show that one half can be loaded and
 * saved while the other fails.
 */
import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Trouble } from '~instance/core/network'
import { cardTemplate, library } from '~instance/library/content'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { locations, maya, ownAccount } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import '../../dashboard/routes'
import '../dialogs'
import '../routes'

registerRoutes(definedRoutes)
// Toasts outlive a single test, so they are cleared first; the last test counts them.
beforeEach(() => {
  toasts.clear()
  pretendDesk()
  // A simulated DOM does no layout and reports sizes of zero, which would leave a virtual grid no
  // room to draw rows in.
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(900)
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(900)
})

/**
 * Notice is in one of the categories that the template dialog asks for, and Menu isn't. Menu is
 * nevertheless the stored template for pictures, so it can be removed but not chosen.
 */
const notice = { ...cardTemplate({ name: 'Notice', type: 'Notice' }), category: 'Messaging' }
const menu = { ...cardTemplate({ name: 'Menu', type: 'Menu' }), category: 'Food' }

async function open(troubles: Trouble[] = []) {
  const instance = await startInstance({
    as: maya,
    locations,
    libraries: [library({ name: 'House' })],
    cardTemplates: [notice, menu],
    accounts: [{ ...ownAccount, portal: { accentColor: '#2f7f86', companyLogo: { contentId: 'old' } } }],
    contentFeedConfiguration: {
      defaultPostTypeConfigurations: [{ postType: 'Image', cardTemplateId: menu.id, cardTemplateName: 'Menu' }],
    },
  })
  // Set once the instance has started but before the page opens, so that the page's very first
  // requests meet the troubles.
  instance.network.troubles = troubles
  await act(() => routerService.navigate('dashboard'))
  await act(() => routerService.navigate('appconfig.brand'))
  drawScreens()
  // Functions, not values, so that each call in `waitFor` reads what is stored at that moment.
  const portal = () => instance.data.accounts.get(ownAccount.id).portal
  const templates = () => instance.data.settings.contentFeedConfiguration?.defaultPostTypeConfigurations
  return { ...instance, portal, templates }
}
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }))

test('new colours leave the logo that somebody else has chosen since, and the last logo can go', async () => {
  const { data, portal } = await open()
  const color = await screen.findByRole('textbox', { name: 'Primary color' })
  // Somebody else's change, made after the form read the old logo. Saving the colour must send the
  // colour alone, or the logo would go back to “old”.
  data.accounts.change(ownAccount.id, { portal: { ...portal(), companyLogo: { contentId: 'new' } } })
  await userEvent.clear(color)
  await userEvent.type(color, '#aa3366')
  await press('Save')
  await waitFor(() => expect(portal()).toMatchObject({ accentColor: '#aa3366', companyLogo: { contentId: 'new' } }))
  await press('Remove Logo')
  await press('Save')
  await waitFor(() => expect(portal()?.companyLogo).toBeNull())
  expect(portal()).toMatchObject({ accentColor: '#aa3366' })
})

test('while news are out of reach, the logo and the colours change all the same', async () => {
  // Only reading the template configuration fails. The portal still loads, so the look can be
  // edited.
  const { network, portal } = await open([{ request: 'GET /api/v3/contentfeed/configurations', effect: 'fails' }])
  await screen.findByText('This part of the page didn’t load.')
  await press('Remove Logo')
  await press('Save')
  await waitFor(() => expect(portal()?.companyLogo).toBeNull())
  network.troubles = []
  // Reads the templates again, now that the trouble is gone. The button that appears next shows
  // that a template for pictures is set.
  await press('Try again')
  await screen.findByRole('button', { name: /^No card template: With a picture/ })
  // Neither the saved logo nor the templates that arrived late may count as unsaved changes.
  expect(screen.queryByText(/changes?\./)).toBeNull()
})

test('when card templates can’t be saved they stay to be saved, without what has been saved', async () => {
  const { network, portal, templates } = await open()
  await press('Choose a card template: Text alone')
  await userEvent.click(await screen.findByRole('row', { name: 'Notice' }))
  expect(screen.queryByRole('row', { name: 'Menu' })).toBeNull()
  await press('No card template: With a picture')
  await userEvent.clear(await screen.findByRole('textbox', { name: 'Primary color' }))
  // Only saving the templates fails from here on. The three changes are the template for text, the
  // one for pictures and the primary colour.
  network.troubles = [{ request: 'PATCH /api/v3/contentfeed/configurations', effect: 'fails' }]
  await screen.findByText('3 changes.')
  await press('Save')
  // The colour has been saved, so three changes become two. The templates remain in the draft for
  // another try, and one toast reports the failure.
  await screen.findByText('2 changes.')
  // The emptied colour field is stored as null, not as an empty string.
  expect(portal()?.accentColor).toBeNull()
  expect(toasts.map(({ type }) => type)).toEqual(['error'])

  network.troubles = []
  await press('Save')
  await waitFor(() => expect(screen.queryByText(/changes?\./)).toBeNull())
  // Text comes before Image because the templates go out in the order of `quickPostTypes`; the two
  // other types haven't changed and aren't sent. The mappings for text have no entry for a
  // picture. A removed template is sent as null for both its id and its name.
  expect(templates()).toEqual([
    {
      postType: 'Text',
      cardTemplateId: notice.id,
      cardTemplateName: 'Notice',
      mappings: [
        { postProperty: 'Article', targetNames: ['article'], targetType: 'Content' },
        {
          postProperty: 'Title',
          targetNames: ['headline', 'title', 'header', 'topic', 'prefix', 'name'],
          targetType: 'CardSchema',
        },
        { postProperty: 'Caption', targetNames: ['summary', 'byline'], targetType: 'CardSchema' },
      ],
    },
    expect.objectContaining({ postType: 'Image', cardTemplateId: null, cardTemplateName: null }),
  ])
})
