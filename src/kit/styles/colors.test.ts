import { readFileSync } from 'node:fs'
import { colord } from 'colord'
import { afterEach, expect, test } from 'vitest'
import { colorWithOpacity, mixColor, resolveCssVariable } from './color'
import { companionsOf, setColor } from './set-color'
import { colors, hexColors } from './tokens'

const root = document.documentElement

afterEach(() => root.removeAttribute('style'))

test('the style sheet holds every colour with its companions', () => {
  const sheet = readFileSync('src/kit/styles/colors.css', 'utf8')
  const written = Object.fromEntries(
    [...sheet.matchAll(/--qd-colors__([\w-]+): (.+);/g)].map(([, name, value]) => [name, value]),
  )

  const expected = Object.entries(hexColors).flatMap(([name, hex]) => [
    [name, hex],
    ...Object.entries(companionsOf(colord(hex).toRgb())).map(([companion, value]) => [`${name}-${companion}`, value]),
  ])
  expect(written).toEqual(Object.fromEntries(expected))
})

test('the hue, saturation and lightness of a colour make the same colour again', () => {
  for (const hex of Object.values(hexColors)) {
    const { r, g, b } = colord(hex).toRgb()
    const { h, s, l } = companionsOf({ r, g, b })
    const again = colord(`hsl(${h}, ${s}, ${l})`).toRgb()
    expect(Math.max(Math.abs(again.r - r), Math.abs(again.g - g), Math.abs(again.b - b))).toBeLessThanOrEqual(1)
  }
})

test('an organisation’s colour comes with its companions; what is no colour changes nothing', () => {
  setColor('brand1', '#0C7E78')
  setColor('brand1', 'tasty')
  expect(resolveCssVariable(colors.brand1)).toBe('#0c7e78')
  expect(
    ['h', 's', 'l', 'r', 'g', 'b'].map((part) => root.style.getPropertyValue(`--qd-colors__brand1-${part}`)),
  ).toEqual(['176.8', '82.6%', '27.1%', '12', '126', '120'])
})

test('colours are derived from the companions', () => {
  expect(colorWithOpacity({ color: colors.neutral900, opacity: 0.5 })).toBe(
    'hsla(var(--qd-colors__neutral900-h), var(--qd-colors__neutral900-s), calc(var(--qd-colors__neutral900-l) + 0%), 0.5)',
  )
  expect(colorWithOpacity({ color: colors.brand1, useRgba: true, lightness: '20%' })).toBe(
    'rgba(var(--qd-colors__brand1-r), var(--qd-colors__brand1-g), var(--qd-colors__brand1-b), 1)',
  )
  expect(mixColor(0.08, 'black', colors.brand1)).toBe(
    'rgba(calc(0 + var(--qd-colors__brand1-r) * 0.92), calc(0 + var(--qd-colors__brand1-g) * 0.92), calc(0 + var(--qd-colors__brand1-b) * 0.92), 1)',
  )
  expect(mixColor(0.92, 'white', colors.brand1)).toContain('calc(234 + var(--qd-colors__brand1-r) * 0.08)')
})

test('a reference that stands for nothing is white', () => {
  root.style.setProperty('--qd-colors__brand2', '  #002169 ')
  expect(resolveCssVariable(colors.brand2)).toBe('#002169')
  expect(resolveCssVariable('#0a5beb')).toBe('white')
  expect(resolveCssVariable('var(--qd-colors__unset)')).toBe('white')
})
