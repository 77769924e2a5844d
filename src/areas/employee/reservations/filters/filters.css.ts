import { style } from '@vanilla-extract/css'
import { colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

/** Two fields beside each other, where there is room. */
export const pair = style({
  display: 'grid',
  gap: spacings.s12,
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: '1fr 1fr' } },
})

export const bar = style({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: spacings.s8 })

/** As high as the calendar that comes there. */
export const waiting = style({ height: 'min(560px, 70vh)', borderRadius: radii.xl })

/** A field with a button beside it, on the field's own line. */
export const withActions = style({ display: 'flex', alignItems: 'end', gap: spacings.s8 })

export const checkpoint = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 56,
  paddingBlock: spacings.s8,
  paddingInline: `${spacings.s16} ${spacings.s8}`,
  borderRadius: radii.md,
  background: colors.neutral200,
})
export const checkpointWords = style({ display: 'grid', flex: 1, minWidth: 0, overflowWrap: 'anywhere' })
