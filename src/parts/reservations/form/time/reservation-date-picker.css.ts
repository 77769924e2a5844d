import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

/** Two fields a row, also on a phone, unless its text is large. Days and lengths are longer to read than times. */
export const fields = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 11fr) minmax(0, 9fr)',
  alignItems: 'start',
  gap: `${spacings.s12} ${spacings.s8}`,
  '@media': {
    '(max-width: 340px)': { gridTemplateColumns: 'minmax(0, 1fr)' },
  },
  selectors: { ':root[data-large-text] &': { gridTemplateColumns: 'minmax(0, 1fr)' } },
})
export const wholeRow = style({ gridColumn: '1 / -1' })

export const days = style([fields, { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' }])
/** Below the name of the zone, whose icon stands before it. */
export const matchZone = style({ marginInlineStart: spacings.s20 })

export const note = style({ ...typographyCss('bodySm'), color: colors.neutral700, margin: 0 })
