import { expect, test } from 'vitest'
import { getResolutionMenu } from '~/data/library/editing/preview-menus'
import { calculatePreviewDimensions } from './preview-size'

const menu = getResolutionMenu({})
const place = (key: string, area: [number, number], more = {}) => {
  const resolution = menu[key]
  if (!resolution) throw new Error(`There is no resolution "${key}".`)
  const [width, height] = area
  return calculatePreviewDimensions({ resolution, ...more }, { width, height })
}

test.each([
  ['2k', [960, 600], {}, { width: 1920, left: 0, transform: 'scale(0.5)' }, 540],
  ['2k', [1200, 540], {}, { width: 1920, left: 120, transform: 'scale(0.5)' }, 540],
  ['2k', [540, 960], { isTurned: true }, { width: 1080, height: 1920, transform: 'scale(0.5)' }, 960],
  ['phone', [750, 812], {}, { width: 375, height: 812, left: 187.5, transform: 'scale(1)' }, 812],
  ['responsive', [500, 400], { isTurned: true }, { width: '100%', height: '100%' }, 400],
  ['responsive16by9', [800, 600], {}, { width: 800, height: 450 }, 450],
  ['custom', [400, 400], { customSize: { width: 800 } }, { width: 800, height: 720, transform: 'scale(0.5)' }, 360],
  ['2k', [0, 0], {}, { width: '100%' }, 0],
] as const)('%s in %o, with %o', (key, area, choice, frame, height) => {
  expect(place(key, [...area], choice)).toMatchObject({ frame, height })
})
