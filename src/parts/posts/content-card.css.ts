import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletPortrait

/** A row with its picture on a phone, a picture with its words below on a desk. */
export const card = style({
  display: 'grid',
  gridTemplateColumns: '112px minmax(0, 1fr)',
  gap: spacings.s4,
  height: '100%',
  '@media': { [onDesk]: { gridTemplateColumns: 'minmax(0, 1fr)', alignContent: 'start' } },
})

export const picture = style({
  selectors: {
    '&&': {
      width: '100%',
      height: '100%',
      minHeight: 108,
      objectFit: 'cover',
      borderRadius: radii.lg,
      '@media': { [onDesk]: { height: 168 } },
    },
  },
})

export const words = style({
  display: 'grid',
  alignContent: 'center',
  gap: spacings.s4,
  minWidth: 0,
  padding: `${spacings.s4} ${spacings.s12}`,
  '@media': { [onDesk]: { padding: `${spacings.s12} ${spacings.s12} ${spacings.s14}` } },
})

export const channel = style({
  ...typographyCss('caption', { fontWeight: fontWeights.bold }),
  justifySelf: 'start',
  color: colors.neutral700,
})
export const title = style({ color: colors.neutral900 })
export const time = style({ ...typographyCss('caption'), color: colors.neutral600 })
