import { globalStyle, style } from '@vanilla-extract/css'
import { linesAtMost, typographyCss, visuallyHiddenCss } from '~/kit/styles/mixins'
import { cutOff, cutOffAfterTwo } from '~/kit/styles/text.css'
import { borderWidths, colors, fontWeights, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

export const card = style({ minWidth: 0 })
/** Beside the first line of the name, however long that is. */
globalStyle(`[role=row]:has(> [role=gridcell] > ${card})`, {
  vars: { '--menu-margin': `calc(var(--picture-height) + ${spacings.s4}) auto` },
})

export const frame = style({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  containerType: 'inline-size',
  height: 'var(--picture-height)',
  overflow: 'hidden',
  borderRadius: radii.lg,
  background: colors.neutral200,
})
/** Also while its menu is open, which may stand somewhere else. */
globalStyle(`[role=row]:is([data-selected], :has([data-opens-menu][aria-expanded=true])) ${frame}`, {
  outline: `${borderWidths.fatter} solid ${colors.brand1}`,
  outlineOffset: spacings.s2,
})

export const picture = style({ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' })
export const sign = style({ width: 64, height: 64, borderRadius: radii.md })

export const badge = style({
  position: 'absolute',
  insetBlockEnd: spacings.s8,
  insetInlineStart: spacings.s8,
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  height: 28,
  paddingInline: `${spacings.s8} ${spacings.s10}`,
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: shadows.md,
  color: colors.neutral900,
  ...typographyCss('caption', { fontWeight: fontWeights.bold }),
  fontVariantNumeric: 'tabular-nums',
})
export const warning = style([
  badge,
  { insetBlock: `${spacings.s8} auto`, insetInline: `auto ${spacings.s8}`, color: colors.negative },
])
/** On a narrow picture they would lie under its tick. */
export const warningWords = style({ '@container': { '(max-width: 140px)': visuallyHiddenCss() } })

export const words = style({
  display: 'grid',
  paddingBlockStart: spacings.s4,
  paddingInline: `${spacings.s4} calc(var(--menu-room, ${spacings.s12}) - ${spacings.s8})`,
})
/** On a phone, pictures are narrow, and names have a second line. */
export const name = style([
  cutOffAfterTwo,
  {
    ...typographyCss('bodySm'),
    fontWeight: fontWeights.bold,
    overflowWrap: 'anywhere',
    '@media': { [mediaQueries.tabletPortrait]: { WebkitLineClamp: linesAtMost(1) } },
  },
])
/** The size is left out where it would be cut off. */
export const note = style({
  ...typographyCss('caption'),
  display: 'flex',
  flexWrap: 'wrap',
  maxHeight: '1lh',
  overflow: 'hidden',
  color: colors.neutral700,
})
export const kind = style([cutOff, { maxWidth: '100%' }])
/** With the blank that it begins with. */
export const size = style({ whiteSpace: 'pre' })
