// @vitest-environment node
import { expect, test } from 'vitest'
import { getRotation } from './photo-rotation'

const exif = [0x45, 0x78, 0x69, 0x66, 0, 0]
const littleEndian = [0x49, 0x49, 0x2a, 0, 8, 0, 0, 0, 1, 0, 0x12, 1, 3, 0, 1, 0, 0, 0, 6, 0, 0, 0]
const bigEndian = [0x4d, 0x4d, 0, 0x2a, 0, 0, 0, 8, 0, 1, 1, 0x12, 0, 3, 0, 0, 0, 1, 0, 8, 0, 0]
const other = [0xff, 0xe0, 0, 4, 1, 2]

test.each([
  ['a photo held upright to the right', [0xff, 0xd8, 0xff, 0xe1, 0, 40, ...exif, ...littleEndian], 6],
  ['one of another maker, behind other notes', [0xff, 0xd8, ...other, 0xff, 0xe1, 0, 40, ...exif, ...bigEndian], 8],
  ['a photo without notes', [0xff, 0xd8, ...other, 0xff, 0xdb, 0, 2], -1],
  ['other notes in the same place', [0xff, 0xd8, 0xff, 0xe1, 0, 40, 1, 2, 3, 4, ...exif], -1],
  ['half a photo', [0xff, 0xd8, 0xff, 0xe1, 0, 40, ...exif, ...littleEndian.slice(0, 12)], -1],
  ['a drawing', [0x89, 0x50, 0x4e, 0x47], -2],
  ['nothing', [], -2],
])('%s', async (_, bytes, rotation) => {
  expect(await getRotation(new Blob([new Uint8Array(bytes)]))).toBe(rotation)
})
