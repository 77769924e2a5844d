import { colord } from 'colord'
import type { ColorName } from './tokens'

/**
 * Gives a colour of the tokens another value on the whole page: an organisation's own `brand1`, say. Its companions,
 * from which hover colours are made, change with it. Nothing happens when `value` isn't a colour. A page in a frame of ours has a root of its own.
 */
export function setColor(name: ColorName, value: string, { style } = document.documentElement): void {
  const color = colord(value)
  if (!color.isValid()) return
  const variable = `--qd-colors__${name}`
  // Each change works out the styles of the whole page anew.
  if (style.getPropertyValue(variable) === color.alpha(1).toHex()) return
  style.setProperty(variable, color.alpha(1).toHex())
  for (const [companion, part] of Object.entries(companionsOf(color.toRgb()))) {
    style.setProperty(`${variable}-${companion}`, part)
  }
}

interface Rgb {
  r: number
  g: number
  b: number
}

/** To a tenth, since whole degrees and percentages make another colour. */
export function companionsOf({ r, g, b }: Rgb) {
  const highest = Math.max(r, g, b) / 255
  const lowest = Math.min(r, g, b) / 255
  const range = highest - lowest
  const lightness = (highest + lowest) / 2
  const saturation = range === 0 ? 0 : range / (1 - Math.abs(2 * lightness - 1))
  return {
    h: `${toTenth(hueOf({ r, g, b }, range * 255))}`,
    s: `${toTenth(saturation * 100)}%`,
    l: `${toTenth(lightness * 100)}%`,
    r: `${r}`,
    g: `${g}`,
    b: `${b}`,
  }
}

function hueOf({ r, g, b }: Rgb, range: number): number {
  if (range === 0) return 0
  if (r >= g && r >= b) return (60 * ((g - b) / range) + 360) % 360
  return g >= b ? 60 * ((b - r) / range) + 120 : 60 * ((r - g) / range) + 240
}

const toTenth = (value: number) => Math.round(value * 10) / 10
