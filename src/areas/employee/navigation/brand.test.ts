import { colord, extend } from 'colord'
import a11yPlugin from 'colord/plugins/a11y'
import { expect, test } from 'vitest'
import { makePale, makeReadable } from './brand'

extend([a11yPlugin])

test.each(['#ffd400', '#12b76a', '#0a5beb', '#7f7f7f', 'no colour'])(
  'with the brand colour %s, the chosen entry of the menu can be read',
  (chosen) => {
    const color = makeReadable(chosen, '#0a5beb')
    expect(colord(color).contrast(makePale(color))).toBeGreaterThanOrEqual(4.5)
  },
)
