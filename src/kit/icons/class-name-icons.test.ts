// @vitest-environment node
import { Circle, DoorOpen, House, Pencil, X } from 'lucide-react'
import { expect, test } from 'vitest'
import { findIcon } from './class-name-icons'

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
