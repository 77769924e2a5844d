import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const choices = style({ display: 'grid', gridTemplateColumns: 'repeat(2, minmax(0, 1fr))', gap: spacings.s12 })

/** As many as are asked for, at their own shape. */
export const pictures = style({ display: 'grid', gridTemplateColumns: '1fr 1fr', gap: spacings.s8 })
export const picture = style({
  position: 'relative',
  display: 'block',
  width: '100%',
  padding: 0,
  overflow: 'hidden',
  borderRadius: radii.lg,
  background: colors.neutral200,
})
globalStyle(`${picture} > img`, { display: 'block', width: '100%', height: '100%', objectFit: 'cover' })

export const chosen = style({
  selectors: {
    '&::after': {
      content: '',
      position: 'absolute',
      inset: 0,
      borderRadius: 'inherit',
      boxShadow: `inset 0 0 0 ${borderWidths.fattest} ${colors.brand1}, inset 0 0 0 6px ${colors.neutral0}`,
    },
  },
})
export const tick = style({
  position: 'absolute',
  insetBlockStart: spacings.s12,
  insetInlineEnd: spacings.s12,
  zIndex: 1,
  display: 'grid',
  placeItems: 'center',
  width: 28,
  height: 28,
  borderRadius: radii.full,
  background: colors.brand1,
  color: colors.neutral0,
})
export const source = style({ ...typographyCss('bodySm'), color: colors.neutral700 })
