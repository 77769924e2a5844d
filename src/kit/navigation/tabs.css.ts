import { keyframes, style } from '@vanilla-extract/css'
import {
  borderWidths,
  colors,
  durations,
  fontSizes,
  fontWeights,
  mediaQueries,
  radii,
  shadows,
  spacings,
} from '~/kit/styles/tokens'

/** Takes all the room there is, the strip in it only what it needs. As a grid it never asks for more than there is. */
export const room = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', width: '100%', minWidth: 0 })

/** `--tabs-ground` and `--tabs-choice` replace the ground and the colour of the chosen tab's name. */
export const strip = style({
  position: 'relative',
  isolation: 'isolate',
  display: 'flex',
  gap: spacings.s4,
  width: 'fit-content',
  maxWidth: '100%',
  padding: spacings.s4,
  borderRadius: radii.full,
  overflow: 'clip',
  background: `var(--tabs-ground, ${colors.neutral200})`,
})

export const fullWidth = style({ width: '100%' })
export const unmeasured = style({ opacity: 0 })

/** The menu's button stands in the strip too, but isn't one of the tabs. */
export const tabList = style({ display: 'contents' })

const slide = keyframes({ from: { left: 'var(--from-left)', right: 'var(--from-right)' } })

export const tab = style({
  position: 'relative',
  display: 'inline-flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: spacings.s8,
  flex: 'none',
  minWidth: 0,
  maxWidth: '100%',
  minHeight: 44,
  paddingInline: spacings.s14,
  borderRadius: radii.full,
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
  whiteSpace: 'nowrap',
  userSelect: 'none',
  transition: `color ${durations.fast}`,
  '@media': { [mediaQueries.tabletPortrait]: { paddingInline: spacings.s20 } },
  selectors: {
    '&:hover': { color: colors.neutral900 },
    '&:focus-visible': { outlineOffset: `calc(-1 * ${borderWidths.fatter})` },
    '&:disabled, &[aria-disabled=true]': { color: colors.neutral500, cursor: 'not-allowed' },
    '&[data-chosen]': { color: `var(--tabs-choice, ${colors.neutral900})` },
    '&[data-chosen]::before': {
      content: '',
      position: 'absolute',
      zIndex: -1,
      top: 0,
      bottom: 0,
      left: 0,
      right: 0,
      borderRadius: radii.full,
      background: colors.neutral0,
      boxShadow: shadows.md,
      animation: `${slide} ${durations.slow} ease-in-out`,
    },
    [`${fullWidth} &`]: { flexGrow: 1 },
  },
})

export const label = style({ overflow: 'hidden', textOverflow: 'ellipsis' })

/** As narrow as a finger allows, unless it carries the chosen tab's name. */
export const menuButton = style([
  tab,
  { flexShrink: 1, selectors: { '&:not([data-chosen])': { flexGrow: 0, paddingInline: spacings.s12 } } },
])
