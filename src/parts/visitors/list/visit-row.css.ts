import { style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { colors, fontSizes, mediaQueries, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

export const row = style({
  display: 'flex',
  gap: spacings.s12,
  minHeight: 72,
  paddingBlock: spacings.s12,
  paddingInline: `44px var(--menu-room, 0px)`,
  '@media': { [onDesk]: { alignItems: 'center' } },
})
/** The words of all rows begin at the same place, also beside the faces of a party. */
export const faces = style({ flex: 'none', '@media': { [onDesk]: { width: 72 } } })
export const words = style({
  display: 'grid',
  gap: `0 ${spacings.s16}`,
  flex: 1,
  minWidth: 0,
  justifyItems: 'start',
  '@media': {
    [onDesk]: {
      gridTemplateColumns: 'minmax(0, 3fr) minmax(0, 3fr) minmax(0, 2fr)',
      alignItems: 'center',
    },
  },
})
export const names = style({ display: 'grid', maxWidth: '100%', minWidth: 0 })
export const title = style({ ...textEllipsis(2), lineHeight: undefined })
export const details = style({
  ...textEllipsis(2),
  lineHeight: undefined,
  maxWidth: '100%',
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
})
