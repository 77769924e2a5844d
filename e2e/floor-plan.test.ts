import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const open = openBrowser()

test.each<Size>(['phone', 'desk'])(
  'a tap on a floor plan picks what is under it on a %s, also after a pan',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', '#!/samplelayouts/kit?example=floor-plans')
    const plan = page.getByRole('application', { name: 'Plan of a large floor' })
    await plan.waitFor()
    const place = (id: number) => plan.locator(`[data-item="${id}"]`)
    const middleOf = async (id: number) => {
      const box = await place(id).boundingBox()
      if (!box) throw new Error(`Place ${id} can’t be seen`)
      return { x: box.x + box.width / 2, y: box.y + box.height / 2, width: box.width }
    }

    const before = await middleOf(1025)
    await page.mouse.move(before.x, before.y)
    for (let turn = 0; turn < 8; turn++) await page.mouse.wheel(0, -100)
    await expect.poll(async () => (await middleOf(1025)).width).toBeGreaterThan(before.width * 3)
    const zoomed = await middleOf(1025)
    // Browsers tell a wheel’s place in whole pixels, which the zoom makes larger.
    expect(Math.hypot(zoomed.x - before.x, zoomed.y - before.y), 'stays under the pointer').toBeLessThan(6)

    await page.mouse.down()
    await page.mouse.move(before.x + 70, before.y + 40, { steps: 5 })
    await page.mouse.up()
    await expect.poll(async () => Math.round((await middleOf(1025)).x - zoomed.x)).toBe(70)
    expect(await page.getByText('is picked').count(), 'a pan picks nothing').toBe(0)

    const { x, y } = await middleOf(1025)
    await page.mouse.click(x, y)
    await page.getByText('desk 21.25 is picked').waitFor()

    await plan.press('ArrowRight')
    await plan.press('ArrowRight')
    await plan.press('Enter')
    const read = await plan.getByRole('status').textContent()
    await page.getByText(`desk ${read?.split(',')[0]} is picked`).waitFor()
    await expectUsable(page)
    expect(complaints).toEqual([])
  },
)
