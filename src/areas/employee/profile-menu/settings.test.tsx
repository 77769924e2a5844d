/*
 * Runs the settings through the dialog host against a test instance: choosing a language, changing
 * and removing the picture, and moving home. The tests press what people would press, then check
 * what became of it on the screen, in the session or in the instance's data. Each test starts an
 * instance anew, and the isDown switch lets it make saving fail halfway.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { ownProfile } from '~/data/users/own-profile'
import { userProfileSidebarHelper } from '~/data/users/user-profile-sidebar-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import '~/kit/dialogs'
import { modalService } from '~/platform/dialogs'
import { getDestination } from '~/platform/router/page-address'
import { sessionService } from '~/platform/session/session-service'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { jonas, locations, millYard } from '~/testing/people'
import { openPort } from '~/testing/port'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'
// A first load takes longer than a test waits.
import './profile-sidebar'
import './user-settings-dialog'

const listen = openPort()
let data: Awaited<ReturnType<typeof startInstance>>['data']
let isDown = false

beforeEach(async () => {
  ;({ data } = await startInstance({ locations, as: { ...jonas, picture: 'people/jonas.svg' } }))
  const { fetch } = globalThis
  isDown = false
  // Answers requests for texts with an empty object. While isDown is set, only requests other than
  // GET fail, so a PUT gets a 500 and screens can still load.
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init)
    if (request.url.includes('/console/lang/')) return Response.json({})
    return isDown && request.method !== 'GET' ? new Response('', { status: 500 }) : fetch(request)
  }
  await listen()
  await sessionService.refreshUserSession()
  await userPreferenceHelper.refreshPreferences()
  drawWithTexts(<DialogHost />)
})

const press = async (name: string | RegExp, role = 'button') => fireEvent.click(await screen.findByRole(role, { name }))

/**
 * Doesn't wait for the sidebar, and swallows its rejection; press waits for whatever should appear
 * in it.
 */
async function openSettings() {
  const user = await ownProfile.getUser()
  if (user) userProfileSidebarHelper.openSettingsSidebar(user).catch(() => {})
}

test('people choose their language, and keep the one before when it can’t be saved', async () => {
  await openSettings()
  await press(/^Language/)
  // Set only after the panel was opened, so that just the saving fails.
  isDown = true
  await press('Deutsch', 'option')
  await waitFor(() => expect(toasts.at(-1)?.message).toMatch(/^Your language wasn’t saved/))
  // getByRole throws when nothing matches, so this line is a check by itself: English is the
  // selected one.
  screen.getByRole('option', { name: 'English', selected: true })
  expect(document.documentElement.lang).not.toBe('de')

  isDown = false
  await press('العربية', 'option')
  await waitFor(() => expect(document.documentElement.dir).toBe('rtl'))
  // Exactly this one preference: the failed try at German left nothing behind.
  expect(data.people.get(jonas.id).preferences).toEqual({ defaultLanguage: 'ar' })
  await press('Back')
  await screen.findByRole('button', { name: /^Language.*العربية/ })
})

test('whoever gives themselves a picture, or removes it, sees it at once', async () => {
  // Takes the place of the system's file chooser: a click on the file input gives it a file and
  // fires change at once. The property is configurable so that it can be defined again on the same
  // input.
  const chooser = vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    const file = new File(['picture'], 'me.png', { type: 'image/png' })
    Object.defineProperty(this, 'files', { value: [file], configurable: true })
    this.dispatchEvent(new Event('change'))
  })
  const before = ownProfile.getPictureUrl()
  await openSettings()
  await press('Change picture')
  await waitFor(() => expect(ownProfile.getPictureUrl()).not.toBe(before))
  const picture = await fetch(ownProfile.getPictureUrl() ?? '')
  expect(await picture.text()).toBe('picture')

  await press('Remove')
  const question = await screen.findByRole('dialog', { name: 'Remove your picture?' })
  // Looks within the question, since the button that opened it is called "Remove" too.
  fireEvent.click(within(question).getByRole('button', { name: 'Remove' }))
  await screen.findByRole('button', { name: 'Add a picture' })
  expect(ownProfile.getPictureUrl()).toBeNull()
  // The spy sits on the prototype and would otherwise reach into later tests.
  chooser.mockRestore()
})

test('other screens open a certain setting, and whoever moves home goes on there', async () => {
  modalService.open({ component: 'browseUserSettingsModal', resolve: { model: { initialTab: 'location' } } })
  // The tab turns up only once mayChangeHomeLocation has answered, hence the wait.
  await waitFor(() => expect(screen.getByRole('tab', { selected: true }).textContent).toBe('Home location'))
  fireEvent.click(await screen.findByRole('row', { name: 'Mill Yard' }))
  await waitFor(() => expect(getDestination()).toBeDefined())
  expect(data.people.get(jonas.id).homeNetworkId).toBe(millYard.id)
  expect(sessionService.getUserSession().currentNetworkName).toBe('Mill Yard')
})
