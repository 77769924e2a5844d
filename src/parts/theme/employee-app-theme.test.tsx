import { colord, extend } from 'colord'
import a11yPlugin from 'colord/plugins/a11y'
import { renderHook, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { setColor } from '~/kit/styles/set-color'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { makePale, makeReadable, useEmployeeAppTheme } from './employee-app-theme'

extend([a11yPlugin])

test.each(['#ffd400', '#12b76a', '#0a5beb', '#7f7f7f', 'no colour'])(
  'with the brand colour %s, the chosen entry of the menu can be read',
  (chosen) => {
    const color = makeReadable(chosen, '#0a5beb')
    expect(colord(color).contrast(makePale(color))).toBeGreaterThanOrEqual(4.5)
  },
)

test('a link can be read on the tinted band at the top of a page', () => {
  expect(colord(makeReadable('#2f8086', '#0a5beb')).contrast('#e6f6f7')).toBeGreaterThanOrEqual(4.5)
})

test('the page stays in the colours of last time until the organisation’s are known', async () => {
  await startInstance({ as: jonas })
  setColor('brand1', '#7a1f5c')
  const brand = () => document.documentElement.style.getPropertyValue('--qd-colors__brand1')
  const { result } = renderHook(useEmployeeAppTheme)
  expect(brand()).toBe('#7a1f5c')
  await waitFor(() => expect(result.current).toBeDefined())
  expect(brand()).not.toBe('#7a1f5c')
})
