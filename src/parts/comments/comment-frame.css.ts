import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const comment = style({ display: 'flex', alignItems: 'flex-start', gap: spacings.s10 })
export const words = style({ flex: 1, minWidth: 0 })

/** It opens towards the face. */
export const bubble = style({
  vars: { '--paragraph-gap': spacings.s4 },
  width: 'fit-content',
  minWidth: 'min(100%, 200px)',
  maxWidth: '100%',
  padding: `${spacings.s12} ${spacings.s16}`,
  borderRadius: radii.lg,
  borderStartStartRadius: spacings.s4,
  background: colors.neutral200,
})

export const highlighted = style({
  background: colors.positivePale,
  boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.positive}`,
})

export const header = style({ display: 'flex', alignItems: 'baseline', columnGap: spacings.s8 })
export const name = style({ fontWeight: fontWeights.bold, cursor: 'pointer', textAlign: 'start' })
export const time = style({ color: colors.neutral700, fontSize: fontSizes.caption, whiteSpace: 'nowrap' })

/** As high as a finger needs, and the line as high as its text. */
export const menu = style({
  alignSelf: 'center',
  marginInlineStart: 'auto',
  marginInlineEnd: `calc(-1 * ${spacings.s12})`,
  marginBlock: `calc(-1 * ${spacings.s12})`,
})

export const actions = style({ display: 'flex', flexWrap: 'wrap', alignItems: 'center' })
