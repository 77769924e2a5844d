import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { harbourHouse, jonas } from '~/testing/people'
import { expectUsable, openBrowser, signIn } from './browser'

const [width, height] = [320, 240]

/** A film of one picture, black on the left and white on the right, as a camera would give it. */
function filmOfTwoSides(): Buffer {
  const brightness = Buffer.alloc(
    width * height,
    Buffer.concat([Buffer.alloc(width / 2, 16), Buffer.alloc(width / 2, 235)]),
  )
  const colours = Buffer.alloc((width * height) / 2, 128)
  return Buffer.concat([Buffer.from(`YUV4MPEG2 W${width} H${height} F10:1 C420jpeg\nFRAME\n`), brightness, colours])
}

const folder = mkdtempSync(join(tmpdir(), 'camera-'))
const film = join(folder, 'two-sides.y4m')
writeFileSync(film, filmOfTwoSides())
afterAll(() => rmSync(folder, { recursive: true }))

const guest = visitor({ firstName: 'Ann', lastName: 'Larkfield', email: 'ann@larkfield.example' })
const open = openBrowser(
  { visitors: [guest], visits: [visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: [guest.id] })] },
  ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`],
)

test('a visitor’s photo is taken as it was seen, and without a camera a file can be chosen', async () => {
  const { page, complaints, close } = await open('desk')
  await signIn(page, 'Jonas', '#!/browse/visitors')
  await page.getByRole('row', { name: 'Ann Larkfield' }).click()
  const drawer = page.getByRole('dialog', { name: 'Ann Larkfield' })
  await drawer.getByRole('button', { name: 'Take a photo' }).click()
  await drawer.getByText('The camera may not be used.', { exact: false }).waitFor()
  await drawer.getByRole('button', { name: 'Choose a photo' }).waitFor()

  await page.context().grantPermissions(['camera'])
  await drawer.getByRole('button', { name: 'Take a photo' }).click()
  const camera = page.getByRole('dialog', { name: 'Take a photo' })
  await camera.getByRole('button', { name: 'Take a photo', disabled: false }).waitFor()
  await expectUsable(page)
  await page.goBack()
  await camera.waitFor({ state: 'hidden' })
  await drawer.getByRole('button', { name: 'Take a photo' }).click()
  await camera.getByRole('button', { name: 'Take a photo', disabled: false }).click()
  await camera.getByRole('button', { name: 'Use photo' }).click()
  const photo = drawer.getByRole('img', { name: 'Photo' })
  await photo.waitFor()
  const sides = await photo.evaluate(async (picture: HTMLImageElement) => {
    await picture.decode()
    const canvas = Object.assign(document.createElement('canvas'), { width: 4, height: 1 })
    const context = canvas.getContext('2d')!
    context.drawImage(picture, 0, 0, 4, 1)
    const { data } = context.getImageData(0, 0, 4, 1)
    return [data[0]! > 127, data[12]! > 127]
  })
  expect(sides).toEqual([false, true])
  expect(complaints).toEqual([])
  await close()
})
