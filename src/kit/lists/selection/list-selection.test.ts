// @vitest-environment node
import { expect, test } from 'vitest'
import { type Area, createSelection } from './list-selection'

interface File {
  id: string
  folder?: string
}

const menus: File = { id: 'menus' }
const soup: File = { id: 'soup', folder: 'menus' }
const cake: File = { id: 'cake', folder: 'menus' }
const logo: File = { id: 'logo' }

test('what lies in a ticked folder goes with it, and isn’t counted twice', () => {
  const selection = createSelection<File>({
    isCovered: ({ folder }, isTicked) => folder !== undefined && isTicked(folder),
  })
  selection.tick([soup, logo], true)
  // Soup loses its own tick here, as its folder now covers it.
  selection.tick([menus], true)
  expect(selection.getIds()).toEqual(['logo', 'menus'])
  // Cake has no tick of its own: it counts as ticked through its folder, and for the same reason
  // can't be ticked.
  expect([selection.isTicked(cake), selection.canTick(cake)]).toEqual([true, false])
  selection.tick([menus], false)
  expect(selection.isTicked(cake)).toBe(false)
})

test('a full selection takes nothing more, and only what fits', () => {
  const selection = createSelection<File>({ limit: 2, isFitting: ({ id }) => id !== 'menus' })
  // Menus doesn't fit and uses up no place, so soup and cake reach the limit of 2 before logo's
  // turn.
  selection.tick([menus, soup, cake, logo], true)
  expect(selection.getIds()).toEqual(['soup', 'cake'])
  expect([selection.canTick(logo), selection.canTick(soup)]).toEqual([false, true])
})

test('a band ticks over all lists, keeps what was ticked before, and takes back what it has left', () => {
  const selection = createSelection<File>()
  // Stands for a list whose rows are one unit high and begin at `top`: with `top` 1, a band down
  // to 2 finds one row, down to 4 three.
  const upTo = (items: File[], top: number) => (area: Area) => items.slice(0, Math.max(0, area.bottom - top))
  selection.join(upTo([menus], 0))
  const leave = selection.join(upTo([soup, cake, logo], 1))
  selection.tick([logo], true)
  const select = selection.startArea()
  const drawTo = (bottom: number) => select({ left: 0, right: 1, top: 0, bottom })
  drawTo(4)
  expect(selection.size).toBe(4)
  // Cake and logo leave the band, but logo was ticked before `startArea` and stays.
  drawTo(2)
  expect(selection.getIds().toSorted()).toEqual(['logo', 'menus', 'soup'])
  leave()
  selection.clear()
  // Needs a new band, since the old one remembers logo and would tick it again.
  selection.startArea()({ left: 0, right: 1, top: 0, bottom: 4 })
  expect(selection.getIds()).toEqual(['menus'])
})
