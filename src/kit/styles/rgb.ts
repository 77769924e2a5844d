/**
 * As much of colours as the first pages need, in a twentieth of a library's room. What people type or mix in an editor is for
 * `colord`.
 */
export interface Rgb {
  r: number
  g: number
  b: number
}

/** A colour as settings hold them: "#fa0", "#3e7cb1", or "rgb(62, 124, 177)", with or without an alpha. */
export function readRgb(text: string): Rgb | undefined {
  const hex = /^#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i.exec(text.trim())?.[1]
  const digits = hex && hex.length < 5 ? [...hex].map((digit) => digit + digit) : hex?.match(/../g)
  const parts = digits?.map((part) => parseInt(part, 16)) ?? /^rgba?\((.+)\)$/i.exec(text.trim())?.[1]?.match(/[\d.]+/g)
  const [r = NaN, g = NaN, b = NaN] = parts?.map(Number) ?? []
  return r + g + b >= 0 ? { r, g, b } : undefined
}

export const writeHex = ({ r, g, b }: Rgb): string =>
  `#${[r, g, b].map((part) => Math.round(part).toString(16).padStart(2, '0')).join('')}`

/** In degrees; 0 for greys. */
export function hueOf({ r, g, b }: Rgb): number {
  const range = Math.max(r, g, b) - Math.min(r, g, b)
  if (range === 0) return 0
  if (r >= g && r >= b) return (60 * ((g - b) / range) + 360) % 360
  return g >= b ? 60 * ((b - r) / range) + 120 : 60 * ((r - g) / range) + 240
}

/** From 1 to 21. Text needs 4.5. */
export function contrastBetween(one: Rgb, other: Rgb): number {
  const [darker = 0, lighter = 0] = [luminanceOf(one), luminanceOf(other)].toSorted((first, second) => first - second)
  return (lighter + 0.05) / (darker + 0.05)
}

function luminanceOf({ r, g, b }: Rgb): number {
  const [red = 0, green = 0, blue = 0] = [r, g, b].map((part) => {
    const share = part / 255
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4
  })
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}
