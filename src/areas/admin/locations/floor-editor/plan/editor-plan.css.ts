import { globalStyle, style, styleVariants } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

export const whole = style({
  display: 'flex',
  flexDirection: 'column',
  gap: spacings.s8,
  minWidth: 0,
  minHeight: 0,
})

export const place = style({
  flex: 1,
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  minWidth: 0,
  minHeight: 0,
  containerType: 'size',
  '@media': { [mediaQueries.tabletLandscape]: { borderRadius: radii.xl } },
})

export const plan = style({ width: '100%', height: '100%', minWidth: 0, minHeight: 0, borderRadius: 'inherit' })

const frame = style({
  height: 'auto',
  maxWidth: '100%',
  maxHeight: '100%',
  borderRadius: radii.lg,
  background: colors.neutral100,
  boxShadow: `0 0 0 ${borderWidths.fat} ${colors.neutral400}`,
})

/** While people choose what the plan shows first, it has the shape that it has in the employee app on such a screen. */
export const framed = styleVariants({
  web: [frame, { aspectRatio: '2', width: 'min(100%, 100cqh * 2)' }],
  mobile: [frame, { aspectRatio: '0.8', width: 'min(100%, 100cqh * 0.8)' }],
})
/** Kept while nothing is in it, so that the plan doesn't move under a finger that begins to draw. */
export const toolRoom = style({
  display: 'grid',
  flex: 'none',
  justifyContent: 'center',
  alignItems: 'start',
  minHeight: 68,
  paddingInline: spacings.s12,
})

export const tools = style({
  display: 'flex',
  minWidth: 0,
  padding: spacings.s4,
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.lg}`,
})

/** On a phone there are up to three, which give each other room. */
globalStyle(`${tools} > button`, {
  flex: '0 1 auto',
  minWidth: 'min-content',
  overflowWrap: 'normal',
  paddingInline: spacings.s8,
  '@media': {
    [mediaQueries.mobileLandscape]: { paddingInline: spacings.s12 },
    [mediaQueries.tabletPortrait]: { paddingInline: spacings.s24 },
  },
})

export const pressed = style({
  background: colors.brandPale,
  color: colors.brand1,
  boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
})
