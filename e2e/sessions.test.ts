/*
 * Plays the life of a session in the browser: signing in and out, a session that ends elsewhere, a
 * server that can't be reached, terms, an expired code and a client shown inside another page. A
 * journey runs on one page, while behindTheScenes changes the organisation from a second page of
 * the same context. What is changed at the server outlasts the test that changed it, so a test
 * that takes something away has to give it back. The last test also needs the neighbour's address,
 * for a page of another origin.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { expectUsable, openBrowser, pressOnDemoPage, signIn, type Size } from './browser'
import { served } from './serve-client'

const open = openBrowser()
const both: Size[] = ['phone', 'desk']
/**
 * A function, because the address is still empty while this file loads and is filled in by a hook
 * before the tests run.
 */
const client = () => served.client

/** A moment later, because the page that is asked to do so goes away. */
const signOut = (page: Page) => page.evaluate(() => void setTimeout(() => (window.location.hash = '#!/logout')))

/** What else goes on at the organisation, in a window of its own. */
async function behindTheScenes(page: Page, button: string | RegExp) {
  // A new page in the same context shares cookies and local storage with the journey's page, but
  // has session storage of its own.
  const scenes = await page.context().newPage()
  await scenes.goto(`${client()}/demo`)
  await expectUsable(scenes)
  await pressOnDemoPage(scenes, button)
  await scenes.close()
}

test.each(both)('on a %s one tap signs in, and signing out leads back to the sign-in page', async (size) => {
  const { page, complaints } = await open(size)
  await page.goto(`${client()}/console/`)
  const chen = page.getByRole('button', { name: '陈美玲' })
  await chen.waitFor()
  await expectUsable(page)
  await chen.click()
  const account = page.getByRole('button', { name: '陈美玲, your account' })
  await account.waitFor()
  // The account button is there, so the way through sign-in is over. Whatever it carried in the
  // address must be gone by now.
  expect(page.url()).not.toMatch(/token|guid/i)
  // The same person has to be there after a reload without another tap.
  await page.reload()
  await account.waitFor()
  await expectUsable(page)

  // What is still being asked for would be refused, and the browser would complain.
  await page.waitForLoadState('networkidle')
  await signOut(page)
  await page.getByText('You’re signed out.').waitFor()
  // Signing out ends the session but not the memory of who was here, so the page offers the same
  // person again.
  await page.getByRole('button', { name: 'Continue as 美玲' }).waitFor()
  expect(complaints).toEqual([])
})

test('whose session was ended signs in again and is back on their page, or signs out as ever', async () => {
  const { page } = await open('phone')
  // The heading repeats the word from the address. Seeing “Maps” again after sign-in therefore
  // shows that both the route and its query came through.
  await signIn(page, 'Jonas', '#!/error/404?data=Maps')
  const maps = page.getByRole('heading', { name: 'We can’t find “Maps”' })
  await maps.waitFor()
  await behindTheScenes(page, 'End the session of Jonas')
  // The client may have noticed by itself, and be on its way out.
  await page.reload().catch(() => {})
  await page.getByText('Your session has ended.').waitFor()
  await page.getByRole('button', { name: 'Continue as Jonas' }).click()
  await maps.waitFor()

  // This time there is no reload: the client is told to sign out of a session that the server has
  // ended already, and must still arrive at the sign-in page.
  await behindTheScenes(page, 'End the session of Jonas')
  await signOut(page)
  await page.getByRole('button', { name: 'Continue as Jonas' }).waitFor()
})

test.each(both)('on a %s somebody who is signed out while editing signs in beside it, and saves', async (size) => {
  const { page } = await open(size)
  // Both sizes edit the same person at the same organisation, so the text names the size and can't
  // be mistaken for what the other run has saved.
  const typed = `Keeper of the broth, on a ${size}`
  await signIn(page, 'Maya', '#!/users')
  await page.getByRole('row', { name: 'Aylin Demir' }).click()
  const jobTitle = page.getByLabel('Job title')
  await jobTitle.fill(typed)
  await behindTheScenes(page, 'End the session of Maya')
  // The client may have noticed by itself, and ask already.
  await page.getByRole('button', { name: 'Save' }).dispatchEvent('click')

  const signInAs = async (name: string) => {
    // Waiting starts before the click, since a popup that opens at once would otherwise be missed.
    const opening = page.waitForEvent('popup')
    await page.getByRole('dialog').getByRole('button', { name: 'Sign in' }).click()
    const opened = await opening
    // The popup closes by itself after the choice, maybe before the click has returned, so both
    // are awaited together.
    await Promise.all([opened.waitForEvent('close'), opened.getByRole('button', { name }).click()])
  }
  await page.getByRole('dialog', { name: 'You’ve been signed out' }).waitFor()
  // Somebody else's sign-in must not save Maya's edit: the dialog stays and names whom it needs.
  await signInAs('Jonas')
  await page.getByText('Sign in as Maya Okafor to save this.').waitFor()
  await expectUsable(page)
  await signInAs('Maya')
  await page.getByRole('dialog', { name: 'You’ve been signed out' }).waitFor({ state: 'detached' })
  // The form was never left, so the text must still be in its field before it is saved a second
  // time.
  expect(await jobTitle.inputValue()).toBe(typed)
  await page.getByRole('button', { name: 'Save' }).click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
})

test('while the server is off the net nobody can sign out, or is signed out', async () => {
  const { page } = await open('desk')
  await signIn(page, 'Hannah', '#!/error/404?data=Maps')
  await page.getByRole('heading', { name: 'We can’t find “Maps”' }).waitFor()
  await behindTheScenes(page, 'Take it off the net')
  // The tests after this one use the same server, so it goes back on the net even if an
  // expectation fails.
  try {
    await signOut(page)
    const failure = page.getByText('There was an error logging out. Please try again.')
    await failure.waitFor()
    await page.getByRole('heading', { name: 'We can’t find “Maps”' }).waitFor()
    // The message must outlast the return to the page, so it is looked at once more after the
    // heading is there.
    expect(await failure.isVisible()).toBe(true)
  } finally {
    await behindTheScenes(page, 'Put it back on the net')
  }
  // With the server back, a reload that shows the page again proves that the failed sign-out left
  // the session alone.
  await page.reload()
  await page.getByRole('heading', { name: 'We can’t find “Maps”' }).waitFor()
})

test('whoever hasn’t accepted the terms does so, and comes in', async () => {
  const { page } = await open('phone')
  // The address is asked for before anybody is signed in, and has to survive both the sign-in and
  // the terms.
  await page.goto(`${client()}/console/#!/error/404?data=Maps`)
  await page.getByRole('button', { name: 'Noah' }).click()
  await page.getByRole('heading', { name: 'Before you come in' }).waitFor()
  await expectUsable(page)
  await page.getByRole('button', { name: 'Accept and continue' }).click()
  await page.getByRole('heading', { name: 'We can’t find “Maps”' }).waitFor()
})

test('a code that has expired ends on its error page', async () => {
  const { page } = await open('desk')
  await page.goto(`${client()}/console/?authorizationCode=long-gone&integrationType=outlookplugin`)
  await page.getByRole('heading', { name: 'We couldn’t sign you in' }).waitFor()
  expect(page.url()).toContain('#!/error/AuthorizationFailed')
  await expectUsable(page)
})

test('a program that shows the client hears of sign-in and sign-out, but a stranger hears nothing and moves nothing', async () => {
  const { page } = await open('desk')
  const heard = page.locator('#heard')
  await page.goto(`${client()}/demo/integration`)
  await heard.getByText('accessToken').first().waitFor()
  // The first frame is the page itself, the second is the client shown in it.
  await page.frames()[1]?.evaluate(() => (window.location.hash = '#!/logout'))
  await heard.getByText('Unlink').waitFor()
  expect(page.frames()[1]?.url()).toBe(`${client()}/console/#!/logout`)

  // Now the page around the client comes from the neighbour's origin, which makes it the stranger.
  // The locator for what was heard is looked up afresh at each use, so it serves this page too.
  await page.goto(`${served.neighbour}/demo/integration?client=${client()}`)
  const tab = page.frames()[1]
  // The client has to have settled on a route first. Otherwise its own first move would look like
  // one that the stranger caused.
  await expect.poll(() => tab?.url()).toMatch(/#!\/./)
  const before = tab?.url()
  await page.getByRole('button', { name: 'Move' }).click()
  // Nothing can be awaited when nothing should happen, so a forbidden move gets half a second to
  // show itself.
  await page.waitForTimeout(500)
  expect(tab?.url()).toBe(before)
  expect(await heard.innerText()).toBe('')
})
