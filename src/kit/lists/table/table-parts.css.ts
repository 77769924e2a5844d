import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const headerCell = style({
  ...typographyCss('caption'),
  position: 'relative',
  height: 44,
  padding: `0 ${spacings.s12}`,
  borderBottom: `${borderWidths.default} solid ${colors.neutral300}`,
  color: colors.neutral700,
  fontWeight: fontWeights.bold,
  whiteSpace: 'nowrap',
})

/** Wide enough for a finger, with a thin line in its middle. */
export const resizeHandle = style({
  position: 'absolute',
  insetBlock: 0,
  insetInlineEnd: -12,
  zIndex: 1,
  width: 24,
  cursor: 'col-resize',
  touchAction: 'none',
  selectors: {
    '&::after': {
      content: '',
      position: 'absolute',
      insetBlock: spacings.s12,
      insetInlineStart: 'calc(50% - 1px)',
      width: borderWidths.fat,
      borderRadius: radii.full,
      background: colors.neutral300,
    },
    '&:hover::after, &:focus-visible::after, &:active::after': { background: colors.brand1 },
  },
})

/** On a ground, soft text would be too pale. */
const softText = { [colors.neutral600]: colors.neutral700 }
export const row = style({
  selectors: { '&[data-selected]': { background: colors.brandPale, vars: softText } },
  '@media': {
    // A finger leaves no trace on what it has tapped.
    [mediaQueries.hoverEnabled]: {
      selectors: { '&:hover:not([data-selected])': { background: colors.neutral100, vars: softText } },
    },
  },
})
export const clickable = style({ cursor: 'pointer' })
