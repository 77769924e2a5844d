import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const page = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s16 })

/** The whole card can be pressed. */
export const metric = style({ display: 'grid', padding: 0 })
export const metricContent = style({
  display: 'grid',
  alignContent: 'start',
  padding: `${spacings.s14} ${spacings.s16}`,
  borderRadius: 'inherit',
  textAlign: 'start',
})

export const openedTop = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
})

export const openedMetric = style({ display: 'grid', maxWidth: 320 })

export const timing = style({ display: 'grid', gap: spacings.s12 })
