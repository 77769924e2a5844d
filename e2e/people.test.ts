import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size, sizes } from './browser'

const open = openBrowser()
const both: Size[] = ['phone', 'desk']

test.each(both)('on a %s the owner finds somebody and gives them another job title', async (size) => {
  const { page, complaints } = await open(size)
  const jobTitle = `Keeper of the keys, seen on a ${size}`
  await signIn(page, 'Maya', '#!/samplelayouts/people')
  await page.getByText('Aylin Demir').waitFor()
  await expectUsable(page)
  await page.getByRole('searchbox').fill('vogt')
  await page.getByText('Hannah Vogt').click()
  await page.getByRole('link', { name: 'Write to Hannah' }).waitFor()
  await expectUsable(page)

  await page.getByRole('link', { name: 'Edit' }).click()
  await page.getByLabel('Job title').fill(jobTitle)
  await expectUsable(page)
  await page.goBack()
  await page.getByRole('button', { name: 'Continue editing' }).click()
  await page.getByRole('button', { name: 'Save' }).click()
  await page.getByText('The details of Hannah Vogt are saved.').waitFor()

  await page.goBack()
  await page.getByRole('heading', { name: 'About Hannah' }).waitFor()
  await page.goBack()
  await page.getByText(jobTitle).waitFor()
  expect(await page.getByRole('searchbox').inputValue()).toBe('vogt')
  expect(complaints).toEqual([])
})

test.each(both)('on a %s an employee looks at people, but can’t change them', async (size) => {
  const { page, complaints } = await open(size)
  const daniel = page.getByText('Daniel Hughes')
  const placeInSight = async () => ((await daniel.boundingBox())?.y ?? -1) / sizes[size].viewport.height
  await signIn(page, 'Jonas', '#!/samplelayouts/people')
  await daniel.click()
  await page.getByRole('heading', { name: 'About Daniel' }).waitFor()
  expect(await page.getByRole('link', { name: 'Edit' }).count()).toBe(0)
  expect(await placeInSight()).toBeGreaterThan(0)

  await page.goBack()
  await page.getByRole('searchbox').waitFor()
  await expect.poll(placeInSight).toBeGreaterThan(0)
  expect(await placeInSight()).toBeLessThan(1)

  await daniel.click()
  await page.getByRole('heading', { name: 'About Daniel' }).waitFor()
  await page.goto(`${page.url()}/edit`)
  await page.getByText('Only administrators can change the details of Daniel Hughes.').waitFor()
  expect(await page.getByRole('textbox').count()).toBe(0)
  await expectUsable(page)
  expect(complaints).toEqual([])
})
