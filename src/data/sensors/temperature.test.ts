import { expect, it } from 'vitest'
import { temperatureReadingString } from './temperature'

it.each([
  [21.5, 'C', false, '22 °C'],
  [21.5, 'F', false, '71 °F'],
  [21.5, 'F', true, '71'],
  [-0.5, 'C', true, '0'],
  [21.4, undefined, false, '21'],
  [0, 'C', false, '-'],
  [undefined, 'C', false, '-'],
])('writes %j degrees in %j, hidden unit %j: %s', (reading, unit, hideUnit, text) =>
  expect(temperatureReadingString(reading, unit, hideUnit)).toBe(text),
)
