import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletPortrait

export const building = style({
  display: 'grid',
  gridTemplateColumns: '96px minmax(0, 1fr)',
  gap: spacings.s4,
  height: '100%',
  '@media': { [onDesk]: { gridTemplateColumns: 'minmax(0, 1fr)', alignContent: 'start' } },
})
export const picture = style({
  selectors: {
    '&&': {
      width: '100%',
      height: 80,
      objectFit: 'cover',
      borderRadius: radii.lg,
      '@media': { [onDesk]: { height: 152 } },
    },
  },
})
export const words = style({
  display: 'grid',
  alignContent: 'center',
  gap: spacings.s2,
  minWidth: 0,
  padding: `${spacings.s4} ${spacings.s12}`,
  '@media': { [onDesk]: { padding: `${spacings.s10} ${spacings.s12} ${spacings.s12}` } },
})
export const details = style({ ...typographyCss('bodySm'), color: colors.neutral700 })

export const workspace = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
  height: '100%',
  padding: 0,
  paddingInlineEnd: spacings.s12,
})
