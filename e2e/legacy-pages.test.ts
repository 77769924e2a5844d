import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const open = openBrowser()

test.each<Size>(['phone', 'desk'])('on a %s an older page grows in its frame, and its dialogs answer', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', '#!/ext/Shift-plans-swaps')
  const frame = page.locator('#extLegacy')
  const plans = frame.contentFrame()
  const height = () => frame.evaluate((element) => element.clientHeight)
  await plans.getByText('Week 1, Monday').waitFor()
  await expectUsable(page)
  for (let week = 2; week < 8; week++) await plans.getByRole('button', { name: 'Show another week' }).click()
  await expect.poll(height).toBeGreaterThan(1200)

  await plans.getByRole('button', { name: 'Swap a shift' }).click()
  const swap = page.locator('#OverlayBox_1 iframe').contentFrame()
  await swap.getByRole('button', { name: 'Choose a colleague' }).click()
  const colleagues = page.locator('#OverlayBox_2 iframe').contentFrame()
  await colleagues.getByRole('button', { name: 'Zainab Sesay' }).click()
  await swap.getByText('With Zainab Sesay').waitFor()
  await expectUsable(page)
  await swap.getByRole('button', { name: 'Ask for the swap' }).click()
  await plans.getByRole('button', { name: 'OK' }).click()
  await plans.getByText('Swap asked of Zainab Sesay').waitFor()
  expect(complaints).toEqual([])
})
