import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Examples of fields: below each other on a phone, else in columns. */
export const fields = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(100%, 296px), 1fr))',
  alignItems: 'start',
  gap: `${spacings.s24} ${spacings.s32}`,
})

/** What is too wide for a column. */
export const below = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s24, marginBlockStart: spacings.s24 })
