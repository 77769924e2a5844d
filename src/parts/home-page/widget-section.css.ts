import { style } from '@vanilla-extract/css'
import { fontSizes, spacings } from '~/kit/styles/tokens'

const header = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s12,
  // High enough for the link, so that nothing moves when it comes.
  minHeight: 44,
})

export const onPage = style([header, { paddingInline: spacings.s8 }])
/** The card's own edge is room enough above it. */
export const onCard = style([header, { marginBlockStart: `calc(-1 * ${spacings.s8})` }])

export const title = style({ minWidth: 0, overflowWrap: 'anywhere' })

export const more = style({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  minHeight: 44,
  fontSize: fontSizes.bodySm,
})
