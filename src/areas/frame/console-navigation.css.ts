import { style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, fontSizes, fontWeights, radii, shadows, spacings } from '~/kit/styles/tokens'
import { ink } from './ink'

export const menu = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s8 })
export const section = style({})
export const heading = style({
  ...typographyCss('caption'),
  padding: `${spacings.s8} ${spacings.s12} ${spacings.s4}`,
  color: ink(colors.neutral700),
})

export const row = style({ position: 'relative', display: 'flex' })

export const entry = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  flex: 1,
  minWidth: 0,
  width: '100%',
  minHeight: 44,
  // Those beside the current one show that the menu goes on.
  scrollMarginBlock: spacings.s64,
  paddingInline: spacings.s12,
  borderRadius: radii.full,
  color: ink(colors.neutral700),
  fontSize: fontSizes.heading7,
  fontWeight: fontWeights.bold,
  transition: `background-color ${durations.fast}`,
  selectors: {
    // The button that opens what stands below it lies here.
    '&:not(:last-child)': { paddingInlineEnd: 44 },
    '&[data-hovered]': { background: 'color-mix(in srgb, currentcolor 9%, transparent)' },
    '&[data-disabled]': { opacity: 0.6, cursor: 'default' },
    '&[aria-current]': {
      background: colors.neutral0,
      color: colors.neutral900,
      boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.md}`,
    },
  },
})

export const icon = style({
  flex: 'none',
  color: ink(colors.neutral600),
  selectors: { [`${entry}[aria-current] &`]: { color: colors.brand1 } },
})

export const name = style({ ...textEllipsis(), flex: 1 })

/** Lies on the end of its entry, which is a link of its own. */
export const toggle = style({
  position: 'absolute',
  insetInlineEnd: 0,
  display: 'grid',
  placeItems: 'center',
  width: 44,
  height: 44,
  borderRadius: radii.full,
  color: ink(colors.neutral700),
  selectors: { [`${entry}[aria-current] + &`]: { color: colors.neutral700 } },
})

export const arrow = style({ flex: 'none', transition: `rotate ${durations.fast}` })
export const turned = style([arrow, { rotate: '180deg' }])

/** Indented by an icon, so that the names stand below each other. */
export const below = style({ paddingInlineStart: spacings.s20 })
