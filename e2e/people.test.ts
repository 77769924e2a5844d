import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size, sizes, waitForPageBelow } from './browser'

const open = openBrowser()
const both: Size[] = ['phone', 'desk']

test.each(both)('on a %s the owner gives somebody another job title, and colleagues read it', async (size) => {
  const { page, complaints } = await open(size)
  const jobTitle = `Keeper of the keys, seen on a ${size}`
  await signIn(page, 'Maya', '#!/users')
  await page.getByRole('searchbox').fill('vogt')
  await page.getByRole('row', { name: 'Hannah Vogt' }).click()
  const editor = page.getByRole('dialog', { name: 'Hannah Vogt' })
  await editor.getByLabel('Job title').fill(jobTitle)
  await expectUsable(page)
  await page.goBack()
  await page.getByRole('button', { name: 'Continue editing' }).click()
  await editor.getByRole('button', { name: 'Save' }).click()
  await editor.waitFor({ state: 'detached' })
  await waitForPageBelow(page)
  expect(await page.getByRole('searchbox').inputValue()).toBe('vogt')

  await page.evaluate(() => (window.location.hash = '#!/browse/people?search=vogt'))
  await page.getByText(jobTitle).waitFor()
  expect(complaints).toEqual([])
})

test.each(both)('on a %s whoever comes back from a colleague finds the list where it was', async (size) => {
  const { page, complaints } = await open(size)
  const daniel = page.getByRole('link', { name: 'Daniel Hughes' })
  const placeInSight = async () => ((await daniel.boundingBox())?.y ?? -1) / sizes[size].viewport.height
  await signIn(page, 'Jonas', '#!/browse/people')
  await daniel.click()
  await page.getByRole('heading', { name: 'About Daniel' }).waitFor()
  await expectUsable(page)

  await page.goBack()
  await page.getByRole('searchbox').waitFor()
  await expect.poll(placeInSight).toBeGreaterThan(0)
  expect(await placeInSight()).toBeLessThan(1)
  expect(complaints).toEqual([])
})
