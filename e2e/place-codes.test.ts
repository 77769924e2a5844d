import { decodeQR } from 'qr/decode.js'
import { expect, test } from 'vitest'
import type { Page } from 'playwright-core'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { harbourHouse } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const attic = floor({ name: 'Attic', locationId: harbourHouse.id })
const rooms = Array.from({ length: 25 }, (_, index) =>
  place({ name: `Attic ${index + 1}`, locationId: harbourHouse.id, floorId: attic.id }),
)
const open = openBrowser({ floors: [attic], places: rooms })

/** What a phone's camera makes of a picture. */
async function scan(page: Page, picture: Buffer): Promise<string> {
  const { width, height, data } = await page.evaluate(
    async (address) => {
      const image = new Image()
      image.src = address
      await image.decode()
      const context = new OffscreenCanvas(image.width, image.height).getContext('2d')
      context?.drawImage(image, 0, 0)
      const data = context?.getImageData(0, 0, image.width, image.height).data ?? []
      return { width: image.width, height: image.height, data: [...data] }
    },
    `data:image/png;base64,${picture.toString('base64')}`,
  )
  return decodeQR({ width, height, data: Uint8Array.from(data) })
}

test.each<Size>(['phone', 'desk'])(
  'on a %s codes are printed, and the one on the door books the room',
  async (size) => {
    const { page, complaints, close } = await open(size)
    await signIn(page, 'Maya', '#!/reservations/resources?search=Attic')
    await page.getByText('Attic 1', { exact: true }).waitFor()
    if (size === 'desk') {
      await page.getByRole('checkbox', { name: 'Select all' }).click()
      await page.getByRole('button', { name: 'Print QR codes' }).click()
    } else {
      await page.getByRole('button', { name: /More.* Attic 1$/ }).click()
      await page.getByRole('menuitem', { name: 'Print QR code' }).click()
    }
    const dialog = page.getByRole('dialog')
    await dialog.getByRole('img', { name: 'QR code of Attic 1', exact: true }).waitFor()
    await expectUsable(page)

    // No window opens, and nobody answers a browser's own dialog here.
    await page.evaluate(() => {
      window.print = () => document.body.toggleAttribute('data-asked', true)
    })
    await dialog.getByRole('button', { name: size === 'desk' ? 'Print 3 pages' : 'Print 1 page' }).click()
    await page.waitForSelector('[data-asked]')
    await page.emulateMedia({ media: 'print' })
    const code = page.locator('[data-printed]').getByRole('img', { name: 'QR code of Attic 1', exact: true })
    const address = await scan(page, await code.screenshot())
    const paper = (await page.pdf({ preferCSSPageSize: true })).toString('latin1')
    expect(paper.match(/\/Type \/Page\b/g)).toHaveLength(size === 'desk' ? 3 : 1)
    expect(complaints).toEqual([])
    await close()

    const { page: phone } = await open('phone')
    await signIn(phone, 'Jonas')
    await phone.goto(address)
    await phone.getByRole('link', { name: 'I work here' }).click()
    await phone.getByRole('dialog', { name: 'Attic 1' }).getByRole('button', { name: 'Book', exact: true }).waitFor()
  },
)
