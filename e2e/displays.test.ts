import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { encodeQR } from 'qr'
import { afterAll, expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { player } from '~instance/player/player'
import { post } from '~instance/posts/post'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { top } from '~/testing/people'
import { expectUsable, openBrowser, signIn, sizes, type Size } from './browser'
import { served } from './serve-client'

/** A film of one picture, as a camera would give it that is held to this code. */
function filmOfCode(text: string): Buffer {
  const [width, height, scale] = [640, 480, 8]
  const rows = encodeQR(text, 'raw', { ecc: 'medium', border: 5 })
  const brightness = Buffer.alloc(width * height, 235)
  for (let place = 0; place < width * height; place++) {
    const [x, y] = [place % width, Math.floor(place / width)]
    if (rows[Math.floor(y / scale)]?.[Math.floor(x / scale)]) brightness[place] = 16
  }
  const colours = Buffer.alloc((width * height) / 2, 128)
  return Buffer.concat([Buffer.from(`YUV4MPEG2 W${width} H${height} F10:1 C420jpeg\nFRAME\n`), brightness, colours])
}

const folder = mkdtempSync(join(tmpdir(), 'code-'))
const film = join(folder, 'code.y4m')
writeFileSync(film, filmOfCode('http://192.168.1.20:5173/console/#!/devices/register?code=K7M2QX'))
afterAll(() => rmSync(folder, { recursive: true }))

const morning = channel({
  name: 'Good morning',
  networkId: top.id,
  publishTo: [{ targetId: top.id, targetType: RAZEnums.ResourceType.Network, name: 'Pellandry' }],
})
const open = openBrowser(
  {
    channels: [morning],
    posts: [post({ title: 'The kiln is warm', feedIds: [morning.id] })],
    players: [player('K7M2QX')],
  },
  ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`],
)

test.each(Object.keys(sizes) as Size[])('a new display is registered by its own link, and plays: %s', async (size) => {
  const { page, complaints, close } = await open(size)
  const display = await page.context().newPage()
  await display.goto(`${served.client}/app/pwa`)
  const link = await display.getByRole('link', { name: 'Register this display' }).getAttribute('href')
  await expectUsable(display)

  await signIn(page, 'Maya', String(link).replace('/console/', ''))
  await page.getByText('A display is waiting for you.').waitFor()
  await expectUsable(page)
  await page.getByRole('textbox', { name: 'Name' }).fill(`By the kiln, ${size}`)
  await page.getByRole('button', { name: 'Register display' }).click()
  await page.getByText('is registered.').waitFor()
  await display.getByTitle('The kiln is warm').waitFor()
  await page.getByRole('button', { name: 'Cancel' }).click()
  await page.getByRole('main').getByText(`By the kiln, ${size}`).first().waitFor()
  expect(complaints).toEqual([])
  await close()
})

test('the camera reads the code on a display', async () => {
  const { page, complaints, close } = await open('phone')
  await signIn(page, 'Maya', '#!/devices/register')
  await page.context().grantPermissions(['camera'])
  await page.getByRole('button', { name: 'Scan the code' }).click()
  await page.getByText('A display is waiting for you.').waitFor()
  expect(await page.getByRole('textbox', { name: 'Code on the display' }).inputValue()).toBe('K7M2QX')
  expect(complaints).toEqual([])
  await close()
})
