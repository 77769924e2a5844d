import { keyframes, style, styleVariants } from '@vanilla-extract/css'
import {
  borderWidths,
  colors,
  fontSizes,
  fontWeights,
  mediaQueries,
  radii,
  shadows,
  spacings,
  zIndices,
} from '~/kit/styles/tokens'

const rise = keyframes({ from: { opacity: 0, translate: '0 10px' } })
const sink = keyframes({ to: { opacity: 0, translate: '0 10px' } })
const enter = keyframes({ from: { opacity: 0, scale: 0.4, translate: '0 16px' } })

const stillness = { '(prefers-reduced-motion: reduce)': { animation: 'none' } }

export const picker = style({
  position: 'absolute',
  zIndex: zIndices.above,
  display: 'flex',
  width: 336,
  height: 56,
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.lg}`,
  outline: `${borderWidths.default} solid transparent`,
  animation: `${rise} 150ms ease`,
  '@media': {
    [mediaQueries.tabletLandscape]: { width: 'auto', maxWidth: 264, height: 48 },
    ...stillness,
  },
})

export const leaving = style({ pointerEvents: 'none', animation: `${sink} 150ms ease both` })

const places = {
  compact: { narrow: [44, -44], wide: [32, -16] },
  default: { narrow: [64, -28], wide: [40, -40] },
  wide: { narrow: [64, 0], wide: [56, -40] },
} as const

/** Above the button, in pixels from the lower and the first edge of what holds it. */
export const place = styleVariants(places, ({ narrow, wide }) => ({
  insetBlockEnd: narrow[0],
  insetInlineStart: narrow[1],
  '@media': { [mediaQueries.tabletLandscape]: { insetBlockEnd: wide[0], insetInlineStart: wide[1] } },
}))

export const option = style({
  position: 'relative',
  display: 'grid',
  alignItems: 'center',
  width: 56,
  flex: 'none',
  animation: `${enter} 350ms cubic-bezier(0.25, 0.1, 0.15, 1.7) both`,
  '@media': {
    [mediaQueries.tabletLandscape]: { width: 44 },
    ...stillness,
  },
})

/** Higher than the picker, so that a finger that lies on it doesn't hide what it chooses. A mouse couldn't reach "Like". */
export const optionForFinger = style([option, { height: 136, marginBlock: -40 }])

export const button = style({
  display: 'grid',
  placeItems: 'center',
  width: '100%',
  height: 56,
  borderRadius: radii.full,
  cursor: 'pointer',
  '@media': { [mediaQueries.tabletLandscape]: { height: 48 } },
})

const isPointedAt = `${option}:hover &, ${option}[data-hovered] &, ${option}:focus-within &`

export const icon = style({
  transformOrigin: 'bottom',
  transition: 'transform 150ms',
  selectors: { [isPointedAt]: { transform: 'translateY(-2px) scale(1.375)' } },
})

export const label = style({
  position: 'absolute',
  insetBlockEnd: `calc(50% + 36px)`,
  insetInline: 0,
  justifySelf: 'center',
  width: 'max-content',
  padding: `${spacings.s2} ${spacings.s8}`,
  borderRadius: radii.full,
  background: colors.neutral900,
  color: colors.neutral0,
  fontSize: fontSizes.caption,
  fontWeight: fontWeights.bold,
  whiteSpace: 'nowrap',
  pointerEvents: 'none',
  opacity: 0,
  selectors: { [isPointedAt]: { opacity: 1 } },
})
