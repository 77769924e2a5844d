import { globalStyle, style } from '@vanilla-extract/css'
import { colorWithOpacity } from '~/kit/styles/color'
import { listResetCss, textEllipsis } from '~/kit/styles/mixins'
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

const onDesk = mediaQueries.tabletPortrait
const onPhone = `not all and ${onDesk}`

/** Beside its neighbours in a bar; on a phone above the page, at its lower edge. */
export const menu = style({ flex: '1 1 0', minWidth: 0 })

export const dock = style({
  '@media': {
    [onPhone]: {
      position: 'fixed',
      zIndex: 9,
      insetInline: spacings.s12,
      bottom: `calc(${spacings.s12} + env(safe-area-inset-bottom))`,
      // What scrolls away fades under it.
      '::before': {
        content: '',
        position: 'fixed',
        zIndex: -1,
        insetInline: 0,
        bottom: 0,
        height: `calc(${spacings.s64} + env(safe-area-inset-bottom))`,
        background: `linear-gradient(transparent, ${colors.neutral100} 60%)`,
        pointerEvents: 'none',
      },
    },
  },
})

// Toasts keep clear of it.
globalStyle(':root[data-dock]', {
  '@media': { [onPhone]: { vars: { '--dock-height': `calc(${spacings.s64} + ${spacings.s16})` } } },
})

export const list = style({
  ...listResetCss(),
  position: 'relative',
  display: 'flex',
  gap: spacings.s4,
  '@media': {
    [onPhone]: {
      gap: 0,
      padding: spacings.s8,
      borderRadius: radii.xl,
      background: colors.neutral0,
      boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.lg}`,
      // High-contrast colours take shadows away, and show this line.
      outline: `${borderWidths.default} solid transparent`,
    },
  },
})

/** A long name ends in "…", so that it leaves room for others. */
const widest = '16rem'

export const place = style({
  flex: 'none',
  maxWidth: widest,
  '@media': { [onPhone]: { flex: '1 1 0', minWidth: 0 } },
})

/** Still there to be measured. */
export const unplaced = style({ position: 'absolute', visibility: 'hidden', maxWidth: widest })

export const entry = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: spacings.s4,
  width: '100%',
  minHeight: 44,
  paddingInline: spacings.s16,
  borderRadius: radii.full,
  color: colors.neutral800,
  fontWeight: fontWeights.bold,
  whiteSpace: 'nowrap',
  transition: `background-color ${durations.fast}`,
  selectors: {
    '&[data-hovered]': { background: colorWithOpacity({ color: colors.neutral0, opacity: 0.6 }) },
    '&[aria-current]': { background: colors.neutral0, color: colors.brand1, boxShadow: shadows.md },
  },
  '@media': {
    [onPhone]: {
      flexDirection: 'column',
      minHeight: 52,
      paddingInline: 0,
      borderRadius: radii.lg,
      color: colors.neutral600,
      // Four names stand beside each other, however large the letters.
      fontSize: `min(${fontSizes.overline}, 3.7vw)`,
      selectors: { '&[aria-current]': { background: colors.brandPale, boxShadow: 'none' } },
    },
  },
})

export const label = style({ maxWidth: '100%', ...textEllipsis() })

/** Words are enough where there is room for them. */
export const icon = style({ '@media': { [onDesk]: { display: 'none' } } })
export const arrow = style({ '@media': { [onPhone]: { display: 'none' } } })
