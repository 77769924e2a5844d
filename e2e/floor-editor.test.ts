import { expect, test } from 'vitest'
import { box } from '~instance/maps/shapes'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { harbourHouse } from '~/testing/people'
import { expectUsable, openBrowser, signIn } from './browser'

const third = floor({
  name: 'Floor 3',
  number: 3,
  locationId: harbourHouse.id,
  plans: [{ id: 'plan', metadata: { floorPlanWidth: 400, floorPlanHeight: 300 } }],
})
const desk = place({
  name: 'Desk 3.01',
  type: 'Space',
  subType: 'Desk',
  floorId: third.id,
  locationId: harbourHouse.id,
  spots: [{ id: 'spot', geoJSON: box(20, 20, 100, 60) }],
})
const open = openBrowser({ floors: [third], places: [desk] })
const editor = `#!/locations/${harbourHouse.id}/floor/${third.id}`

test('somebody draws a desk with one finger, and an employee books it', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Maya', editor)
  await page.getByRole('button', { name: 'Add place' }).tap()
  await page.getByRole('menuitem', { name: 'Desk' }).tap()
  await page.getByText('Drag across it').waitFor()
  const plan = await page.getByRole('application', { name: 'Plan of Floor 3' }).boundingBox()
  const [x, y] = [(plan?.x ?? 0) + 200, (plan?.y ?? 0) + (plan?.height ?? 0) / 2]
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', { x, y })
  for (let step = 0; step <= 100; step += 20) await touch('touchMove', { x: x + step, y: y + step / 2 })
  await touch('touchEnd')

  await page.getByRole('button', { name: 'Stop drawing' }).tap()
  await page.getByRole('textbox', { name: 'Name', exact: true }).fill('Window seat')
  await expectUsable(page)
  await page.getByRole('button', { name: 'Save plan' }).tap()
  await page.getByText('Your changes are saved.').waitFor()
  expect(complaints).toEqual([])

  const employee = await open('phone')
  await signIn(employee.page, 'Jonas', `#!/browse/places/workspaces?buildingid=${harbourHouse.id}`)
  await employee.page.getByRole('button', { name: 'Floor 3' }).tap()
  await employee.page.getByRole('button', { name: 'List' }).tap()
  await employee.page.getByRole('row', { name: 'Window seat' }).tap()
  await employee.page.getByRole('button', { name: 'Book', exact: true }).tap()
  await employee.page.getByRole('button', { name: 'Book Window seat' }).waitFor()
  expect(employee.complaints).toEqual([])
})

test('on a desk, list, plan and properties stand beside each other, and nothing gets lost on the way out', async () => {
  const { page, complaints } = await open('desk')
  await signIn(page, 'Maya', editor)
  await page.getByRole('treeitem', { name: /^Desk ·/ }).click()
  await page.getByRole('treeitem', { name: 'Desk 3.01' }).click()
  const name = page.getByRole('textbox', { name: 'Name', exact: true })
  await name.fill('Corner desk')
  await expectUsable(page)

  const back = page.getByRole('button', { name: 'Back', exact: true })
  await back.click()
  await page.getByRole('button', { name: 'Continue editing' }).click()
  expect(await name.inputValue()).toBe('Corner desk')
  await page.getByRole('button', { name: 'Discard' }).click()

  await page.getByRole('tab', { name: 'Zones' }).click()
  await page.getByRole('button', { name: 'Add zone' }).click()
  const plan = await page.getByRole('application', { name: 'Plan of Floor 3' }).boundingBox()
  const [x, y] = [(plan?.x ?? 0) + (plan?.width ?? 0) / 2, (plan?.y ?? 0) + (plan?.height ?? 0) / 2]
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(x + 100, y + 50, { steps: 5 })
  await page.mouse.up()
  await page.getByRole('heading', { name: 'Zone' }).waitFor()
  await page.keyboard.type('Quiet corner')
  await page.getByRole('treeitem', { name: 'Quiet corner' }).waitFor()
  await page.getByRole('button', { name: 'Discard' }).click()
  for (const menu of ['Zones', 'Drawing', 'About']) {
    await page.getByRole('tab', { name: menu }).click()
    await expectUsable(page)
  }
  await page.getByRole('button', { name: 'Back', exact: true }).click()
  await page
    .getByRole('row', { name: /Floor 3/ })
    .or(page.getByText('Floor 3'))
    .first()
    .waitFor()
  expect(complaints).toEqual([])
})
