import type { StyleRule } from '@vanilla-extract/css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'
import { buttonCategoryCss, getButtonTextColor } from './button-colors'

const lipOf = (color: string) => `color-mix(in oklab, ${color} 72%, ${colors.brand3})`
const lineOf = (color: string) => `inset 0 0 0 ${borderWidths.default} ${color}`

const white = { vars: { '--lip': colors.neutral300, '--line': lineOf(colors.neutral400) } }

/** What each category adds to its colours: a lip along the lower edge, a line around it. */
export const buttonShapes = {
  primary: { vars: { '--lip': lipOf(colors.brand1) } },
  secondary: { vars: { '--lip': colors.neutral400, '--line': lineOf(colors.neutral300) } },
  blind: white,
  blindSubtle: white,
  destructive: { vars: { '--lip': lipOf(colors.negative) } },
  icon: {},
  iconNeutral: {},
  // It reads as a link, so it needs no edge in high-contrast colours either.
  link: {
    paddingInline: spacings.s4,
    // Its words begin in line with those above it.
    marginInlineStart: `calc(-1 * ${spacings.s4})`,
    maxWidth: `calc(100% + ${spacings.s4})`,
    textUnderlineOffset: '3px',
    '@media': { '(forced-colors: active)': { border: 0 } },
  },
  overlay: {},
  raised: {
    vars: { '--lip': colors.neutral300, '--line': lineOf(colors.neutral300) },
    background: colors.neutral0,
    color: colors.neutral900,
    selectors: { '&[data-hovered]': { background: colors.neutral100 } },
  },
  onDeep: {
    vars: { '--lip': `color-mix(in oklab, var(--tint, ${colors.brand1}) 28%, ${colors.neutral0})` },
    background: colors.neutral0,
    color: `var(--ink, ${colors.neutral900})`,
  },
  ai: {
    background: `linear-gradient(${colors.neutral0}, ${colors.neutral0}) padding-box, linear-gradient(100deg, ${colors.aiPurpleGradient1}, ${colors.aiPurpleGradient2}) border-box`,
    border: `${borderWidths.fat} solid transparent`,
  },
} satisfies Record<string, StyleRule>

/** A category's colours and shape. The spinner takes `--label`, since the label itself is hidden meanwhile. */
export function lookOfButton(category: string, shape: StyleRule, loading = false): StyleRule[] {
  const label = getButtonTextColor(category) || String(shape.color ?? colors.neutral900)
  return [
    buttonCategoryCss(category, loading),
    shape,
    { vars: { '--label': label }, ...(loading && { color: 'transparent' }) },
  ]
}
