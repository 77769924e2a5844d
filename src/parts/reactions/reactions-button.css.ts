import { keyframes, style, styleVariants } from '@vanilla-extract/css'
import { edgeInHighContrast } from '~/kit/styles/mixins'
import {
  borderWidths,
  colors,
  durations,
  fontSizes,
  fontWeights,
  mediaQueries,
  radii,
  spacings,
} from '~/kit/styles/tokens'

/** All buttons of a social bar. */
export const barButton = style({
  position: 'relative',
  display: 'inline-flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: spacings.s8,
  flex: 'none',
  minWidth: 44,
  minHeight: 44,
  paddingInline: spacings.s12,
  borderRadius: radii.full,
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
  whiteSpace: 'nowrap',
  cursor: 'pointer',
  transition: `background-color ${durations.fast}`,
  '@media': { '(hover: hover)': { selectors: { '&:hover': { background: colors.neutral200 } } } },
})

const plain = style([barButton, { selectors: { '&[aria-pressed=true]': { color: colors.brand1 } } }])

/** Stands out from the page, and keeps its colour once it is chosen. */
export const raised = style([
  barButton,
  {
    minHeight: 48,
    background: colors.neutral0,
    color: colors.neutral800,
    boxShadow: `inset 0 -3px 0 ${colors.neutral300}, inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
    '@media': { ...edgeInHighContrast, [mediaQueries.tabletPortrait]: { paddingInline: spacings.s16 } },
    selectors: {
      '&[aria-pressed=true]': {
        background: colors.brandPale,
        color: colors.brand1,
        boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
      },
    },
  },
])

export const look = styleVariants({ compact: [plain], default: [plain], wide: [raised] })

const pop = keyframes({ '0%': { scale: 1 }, '30%': { scale: 0.7 }, '60%': { scale: 1.35 }, '100%': { scale: 1 } })
const flyOff = keyframes({
  from: { translate: '0 0', opacity: 1 },
  to: { translate: '0 -20px', opacity: 0 },
})

export const icon = style({ position: 'relative', display: 'grid', placeItems: 'center' })
export const popping = style({ animation: `${pop} 745ms ease both` })

/** A dot that leaves the icon: turned by its number, and moved outwards by the dot inside. */
export const spark = style({
  position: 'absolute',
  inset: 0,
  margin: 'auto',
  width: 4,
  height: 4,
  pointerEvents: 'none',
  '::after': {
    content: '',
    position: 'absolute',
    inset: 0,
    borderRadius: radii.full,
    background: colors.brand1,
    animation: `${flyOff} 600ms ease-out both`,
  },
})
