import { style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'

/** As high as the calendar lets it be. Only what lies in the middle scrolls. */
export const pane = style({
  vars: { '--edge': spacings.s12 },
  display: 'flex',
  flexDirection: 'column',
  height: '100dvh',
  maxWidth: 560,
  marginInline: 'auto',
  background: colors.neutral100,
})

export const body = style({ position: 'relative', flex: 1, display: 'grid', minHeight: 0 })
