import { style, styleVariants } from '@vanilla-extract/css'
import { colors, fontSizes, fontWeights, spacings } from '~/kit/styles/tokens'

const row = style({ display: 'flex', alignItems: 'center', flexWrap: 'wrap' })

export const bar = styleVariants({
  // Its first label stands below the first letter above it.
  compact: [row, { marginInlineStart: `calc(-1 * ${spacings.s4})` }],
  default: [row, { marginInlineStart: `calc(-1 * ${spacings.s12})` }],
  wide: [row, { gap: spacings.s8, containerType: 'inline-size' }],
})

/** In many languages there is no room for it on a phone, beside two longer ones. */
export const roomyLabel = style({ display: 'none', '@container': { '(min-width: 480px)': { display: 'inline' } } })

export const together = style({ display: 'inline-flex', alignItems: 'center', flexWrap: 'wrap' })
const atTheEnd = style([together, { marginInlineStart: 'auto' }])

/** How many have reacted, commented and seen it. */
export const counters = styleVariants({ compact: [together], default: [atTheEnd], wide: [atTheEnd] })

export const comments = style({ paddingInline: spacings.s8, fontWeight: fontWeights.regular })

export const views = style({
  paddingInline: spacings.s8,
  color: colors.neutral600,
  fontSize: fontSizes.bodySm,
  whiteSpace: 'nowrap',
})
