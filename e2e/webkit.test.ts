import { resolve } from 'node:path'
import { By } from 'selenium-webdriver'
import { expect, test } from 'vitest'
import { onDay } from '~instance/core/times'
import { community } from '~instance/feeds/feed'
import { box } from '~instance/maps/shapes'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { harbourHouse, jonas } from '~/testing/people'
import { served } from './serve-client'
import { openWebKit } from './webkit'

const gardeners = community({ name: 'Roof gardeners', memberIds: [jonas.id] })
const third = floor({
  name: 'Floor 3',
  number: 3,
  locationId: harbourHouse.id,
  plans: [{ id: 'plan', metadata: { floorPlanWidth: 400, floorPlanHeight: 300 } }],
})
const desk = place({
  name: 'Desk 3.01',
  floorId: third.id,
  type: 'Space',
  subType: 'Desk',
  capacity: 1,
  locationId: harbourHouse.id,
  spots: [{ id: 'spot', geoJSON: box(100, 100, 200, 100) }],
})
const open = openWebKit({ feeds: [gardeners], floors: [third], places: [desk] })
const places = `#!/browse/places/workspaces?buildingid=${harbourHouse.id}&start=${onDay(1, '10:00')}&duration=60`

test('an iPhone that stays at iOS 16 opens the main screens', async (context) => {
  const { signIn, visit, press, see, expectSound } = await open(context, 'oldPhone')
  await signIn('Jonas', '#!/browse/home')
  await see('Today in the canteen')
  await expectSound()
  await visit(places)
  await press('Floor 3')
  await see('3.01')
  await expectSound()
  await visit('#!/browse/reservations')
  await see('Kitchen range review')
  await expectSound()
  await visit(`#!/write/page?feedIds=${gardeners.id}`)
  await see('Publish')
  await expectSound()
})

test('somebody signs in and posts a picture', async (context) => {
  const { driver, visit, signIn, see, press, fill, expectSound } = await open(context, 'phone')
  await visit('')
  await see('Maya Okafor')
  await expectSound()
  await signIn('Jonas', `#!/browse/community/${gardeners.id}`)
  await see('Joined')
  // The driver would close the phone's own list of pictures at once.
  await driver.executeScript('HTMLInputElement.prototype.click = () => {}')
  await press('Add a picture')
  await fill('input[type=file]', resolve('public/console/images/logo.png'))
  await fill('[role=dialog] [role=textbox]', 'The first beans')
  await expectSound()
  await press('Post')
  const readWidth = 'return document.querySelector("article [aria-label=\'logo.png\'] img").naturalWidth'
  await expect.poll(() => driver.executeScript(readWidth)).toBeGreaterThan(0)
  await see('The first beans')
  await expectSound()
})

test('somebody books a desk on the plan', async (context) => {
  const { driver, signIn, see, press, expectSound } = await open(context, 'phone')
  await signIn('Jonas', places)
  await press('Floor 3')
  await see('3.01')
  await driver.findElement(By.css(`[data-item="${desk.id}"]`)).click()
  await press('Book')
  await see('Book Desk 3.01')
  await expectSound()
  await press('Book Desk 3.01')
  await see('Booked for tomorrow')
  await expectSound()
})

test('the reception’s tablet says what to do when nobody expects a guest', async (context) => {
  const { driver, see, press, fill, expectSound } = await open(context, 'reception')
  await driver.get(`${served.client}/demo/kiosk?place=${harbourHouse.id}`)
  await see('Pretend tablet')
  // Its frame is put in by a script.
  await expect
    .poll(async () => {
      await driver.switchTo().defaultContent()
      await driver.switchTo().frame(0)
      return driver.executeScript('return document.body.innerText')
    })
    .toContain('I have no invitation')
  await expectSound()
  await press('I’m expected')
  await fill('input', 'nobody@larkfield.example')
  await press('That’s me')
  await see('We have no visit for you today')
  await expectSound()
})
