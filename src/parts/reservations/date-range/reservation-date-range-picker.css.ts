import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const picker = style({ display: 'grid', gap: spacings.s12, minWidth: 0 })

/** A day and its time stand side by side where both can be read whole, and the end below the start. */
export const moments = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 5fr) minmax(0, 4fr)',
  gap: `${spacings.s16} ${spacings.s8}`,
  '@media': {
    '(max-width: 24rem)': { gridTemplateColumns: 'minmax(0, 1fr)' },
  },
  selectors: { ':root[data-large-text] &': { gridTemplateColumns: 'minmax(0, 1fr)' } },
})
export const days = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 176px), 1fr))',
  gap: spacings.s16,
})

export const zone = style({
  ...typographyCss('bodySm'),
  display: 'flex',
  gap: spacings.s8,
  color: colors.neutral700,
})
export const globe = style({ flex: 'none', marginTop: spacings.s2, color: colors.neutral600 })
export const zoneHint = style({ display: 'block', color: colors.neutral600 })
