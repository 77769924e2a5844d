// @vitest-environment node
import { expect, test } from 'vitest'
import { measure } from './measure'

const hex = (text: string) => new Uint8Array(Buffer.from(text.replaceAll(' ', ''), 'hex'))
/**
 * The last two groups are width and height: 0x14b4 is 5300 and 0xfa0 is 4000.
 */
const png = hex('89504e470d0a1a0a 0000000d 49484452 000014b4 00000fa0')
/**
 * Height comes before width here: 0x0bd0 is 3024 and 0x0fc0 is 4032.
 */
const frame = 'ffc0 0011 08 0bd0 0fc0 03'
/**
 * Little-endian, with a single entry: orientation 6, which makes width and height change places.
 */
const turned = 'ffe1 001c 457869660000 4949 2a00 08000000 0100 1201 0300 01000000 0600'

test.each([
  ['a PNG', png, { width: 5300, height: 4000 }],
  ['a photo', hex(`ffd8 ${frame}`), { width: 4032, height: 3024 }],
  ['a photo of a phone held upright', hex(`ffd8 ${turned} ${frame}`), { width: 3024, height: 4032 }],
  ['half a photo', hex('ffd8 ffc0'), undefined],
  ['a text', new TextEncoder().encode('Cake!'), undefined],
])('measures %s', (_, content, measures) => {
  expect(measure(content)).toEqual(measures)
})
