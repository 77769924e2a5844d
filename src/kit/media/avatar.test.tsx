import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { Avatar } from './avatar'
import { initialsOf } from './initials'

test.each([
  ['Maya Okafor', 'MO'],
  ['Maria Alexandrina da Conceição e Sousa', 'MS'],
  ['Elif Sarı (visitor)', 'ES'],
  ['<b>Bo</b> Åkesson', 'BÅ'],
  ['E\u0301lodie', 'E\u0301'],
  ['नितिन शर्मा', 'निश'],
  ['山田', '山'],
  ['สมชาย ใจดี', 'สจ'],
  ['نور الخطيب', 'ن\u200Cخ'],
  ['🙂 —', ''],
])('the initials of %s are %s', (name, initials) => {
  expect(initialsOf(name).toUpperCase()).toBe(initials)
})

test('a picture that doesn’t load gives way to the initials, and a new one gets its chance', () => {
  const { container, rerender } = render(<Avatar url="/gone.png" text="Jonas Lindqvist" />)
  const picture = () => container.querySelector('img')
  fireEvent.error(picture()!)
  expect(picture()).toBeNull()
  const face = screen.getByRole('img', { name: 'Jonas Lindqvist' })
  expect(face.querySelector('[data-letters=JL]')).not.toBeNull()

  rerender(<Avatar url="/new.png" text="Jonas Lindqvist" />)
  expect(picture()?.getAttribute('src')).toBe('/new.png')
})

test('a decorative one says nothing to screen readers', () => {
  render(<Avatar text="Jonas Lindqvist" isDecorative />)
  expect(screen.queryByRole('img')).toBeNull()
})
