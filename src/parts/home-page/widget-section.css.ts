import { style } from '@vanilla-extract/css'
import { fontSizes, spacings } from '~/kit/styles/tokens'

const header = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: `0 ${spacings.s12}`,
  // High enough for the link, so that nothing moves when it comes.
  minHeight: 44,
})

export const onPage = style([header, { paddingInline: spacings.s8 }])
/** The card's own edge is room enough above it. */
export const onCard = style([header, { marginBlockStart: `calc(-1 * ${spacings.s8})` }])

/** The link goes below it where a word would have to break. */
export const title = style({ flex: '1 1 min-content', minWidth: 0, overflowWrap: 'break-word' })

export const more = style({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  minHeight: 44,
  fontSize: fontSizes.bodySm,
})
