import { globalStyle, style } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, spacings, zIndices } from '~/kit/styles/tokens'

export const section = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
  scrollMarginBlockStart: spacings.s64,
  borderRadius: 'inherit',
  // Ends what lies below the field at the card's edge.
  clipPath: `inset(-100vmax -100vmax calc(-1 * var(--edge, 0px)))`,
})

export const nothing = style({ color: colors.neutral600, paddingBlock: spacings.s16 })

export const skeletons = style({ display: 'grid', gap: spacings.s20 })
export const skeleton = style({ display: 'grid', gap: spacings.s8, paddingInlineStart: spacings.s64 })

export const form = style({
  position: 'sticky',
  insetBlockEnd: 'calc(var(--dock-height, 0px) + var(--player-height, 0px))',
  zIndex: zIndices.above,
  marginInline: 'calc(-1 * var(--edge, 0px))',
  marginBlockEnd: 'calc(-1 * var(--edge, 0px))',
  padding: `${spacings.s12} max(var(--edge, 0px), ${spacings.s12})`,
  paddingBlockEnd: `max(${spacings.s12}, env(safe-area-inset-bottom, 0px))`,
  borderEndStartRadius: 'inherit',
  borderEndEndRadius: 'inherit',
  background: colors.neutral0,
  boxShadow: `inset 0 ${borderWidths.default} ${colors.neutral200}`,
  // Where the list scrolls within a padding, the field stands above that, and comments would show below it. A shadow
  // covers them: a box there would be something to scroll to.
  '::after': {
    content: '',
    position: 'absolute',
    insetInline: 0,
    insetBlockEnd: 0,
    height: spacings.s64,
    boxShadow: `0 ${spacings.s64} ${colors.neutral0}`,
    pointerEvents: 'none',
  },
})

// The field stands where toasts lie, and some of these stay until people close them.
globalStyle(':root[data-writing-comment]', {
  '@media': {
    [`not all and ${mediaQueries.tabletLandscape}`]: {
      vars: { '--toast-place': `calc(${spacings.s64} + ${spacings.s12} + env(safe-area-inset-top)) auto` },
    },
  },
})
