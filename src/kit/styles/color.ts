import { type ColorToken, colors } from './tokens'

interface Opacity {
  color: ColorToken
  /** Added to the colour's own lightness. */
  lightness?: string
  opacity?: number
  useRgba?: boolean
}

/** A colour of the tokens, made translucent or lighter. It follows when the token's value changes. */
export function colorWithOpacity({ color, lightness = '0%', opacity = 1, useRgba = false }: Opacity): string {
  const name = variableName(color)
  return useRgba
    ? `rgba(var(${name}-r), var(${name}-g), var(${name}-b), ${opacity})`
    : `hsla(var(${name}-h), var(${name}-s), calc(var(${name}-l) + ${lightness}), ${opacity})`
}

/** A colour of the tokens, moved towards white or black by an `amount` from 0 to 1. */
export function mixColor(amount: number, towards: 'white' | 'black', color: ColorToken): string {
  const name = variableName(color)
  const added = towards === 'white' ? Math.floor(255 * amount) : 0
  // 1 - 0.92 is 0.07999999999999996.
  const kept = Number((1 - amount).toFixed(6))
  const channel = (letter: string) => `calc(${added} + var(${name}-${letter}) * ${kept})`
  return `rgba(${channel('r')}, ${channel('g')}, ${channel('b')}, 1)`
}

/** For words in red on the grey of what is pointed at, where the usual red could hardly be read. */
export const negativeOnGrey = `color-mix(in srgb, ${colors.negative} 88%, black)`

/** A pale tint of any colour, for the ground of icons and groups: 0.95 is nearly white. */
export const tintColor = (amount: number, color: string): string =>
  `color-mix(in srgb, ${color}, white ${Number((amount * 100).toFixed(2))}%)`

export const rgbaColor = (red: number, green: number, blue: number, alpha: number): string =>
  `rgba(${red}, ${green}, ${blue}, ${alpha})`

/** What a reference such as "var(--qd-colors__brand1)" stands for now; "white" for anything else. */
export function resolveCssVariable(reference: string): string {
  const name = /var\((.+)\)/i.exec(reference)?.[1]
  if (!name || typeof document === 'undefined') return 'white'
  return getComputedStyle(document.documentElement).getPropertyValue(name).trim() || 'white'
}

const variableName = (color: string): string => color.slice(color.indexOf('--'), color.indexOf(')'))

/** Channels and communities store their colours with the alpha first, "#FF3E7CB1"; CSS wants it last. */
export const cssColorOf = (stored: string): string => stored.replace(/^#([\da-f]{2})([\da-f]{6})$/i, '#$2$1')
/** The way back, for colours that people have picked. */
export const storedColorOf = (css: string): string => css.replace(/^#([\da-f]{6})([\da-f]{2})$/i, '#$2$1')
