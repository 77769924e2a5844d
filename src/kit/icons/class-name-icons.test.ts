// @vitest-environment node
import { Circle, DoorOpen, House, Pencil, X } from 'lucide-react'
import { expect, test } from 'vitest'
import { findIcon, listIcons } from './class-name-icons'

test.each([
  ['icon-room', DoorOpen],
  ['icon icon-x icon-edit', Pencil],
  ['icon-x', X],
  ['icon-menu-home-line', House],
  ['icon-menu-home-filled', House],
  ['icon-of-tomorrow', Circle],
])('%s', (classNames, icon) => {
  expect(findIcon(classNames)).toBe(icon)
})

test('each icon is offered once, and found by all its names', () => {
  const icons = listIcons()
  expect(new Set(icons.map(({ icon }) => icon)).size).toBe(icons.length)
  expect(icons.every(({ icon, value }) => findIcon(value) === icon)).toBe(true)
  expect(icons.find(({ words }) => words.includes('company'))).toMatchObject({ label: 'Office', value: 'icon-office' })
})
