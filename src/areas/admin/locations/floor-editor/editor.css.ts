import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape
const withList = mediaQueries.desktop

/** On a phone, what is chosen lies below the plan, which keeps the room that is left. On a desk, all stand beside each other. */
export const editor = style({
  display: 'grid',
  gridTemplate: `
    "head" auto
    "plan" minmax(0, 1fr)
    "chosen" auto
    "foot" auto / minmax(0, 1fr)`,
  '@media': {
    [onDesk]: {
      gridTemplate: `
        "head head" 80px
        "plan chosen" minmax(0, 1fr)
        "foot foot" auto / minmax(0, 1fr) auto`,
    },
    [withList]: {
      gridTemplate: `
        "head head head" 80px
        "list plan chosen" minmax(0, 1fr)
        "foot foot foot" auto / auto minmax(0, 1fr) auto`,
    },
  },
})

export const head = style({
  gridArea: 'head',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  minHeight: 64,
  paddingInline: spacings.s8,
  '@media': { [onDesk]: { gap: spacings.s12, paddingInline: spacings.s24 } },
})

export const names = style({
  display: 'flex',
  alignItems: 'baseline',
  gap: spacings.s12,
  minWidth: 0,
  flex: '0 1 auto',
})

export const name = style({
  ...typographyCss('heading5'),
  overflow: 'hidden',
  textOverflow: 'ellipsis',
  whiteSpace: 'nowrap',
  '@media': { [onDesk]: typographyCss('heading2') },
})

export const building = style({
  display: 'none',
  color: colors.neutral700,
  whiteSpace: 'nowrap',
  '@media': { [onDesk]: { display: 'block' } },
})

export const menus = style({ flex: 1, minWidth: 0, display: 'flex', justifyContent: 'center' })

export const atEnd = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, marginInlineStart: 'auto' })

export const zoom = style({
  display: 'none',
  alignItems: 'center',
  padding: spacings.s2,
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.sm}`,
  '@media': { [onDesk]: { display: 'flex' } },
})

export const zoomValue = style({
  ...typographyCss('bodySm'),
  minWidth: 48,
  textAlign: 'center',
  fontVariantNumeric: 'tabular-nums',
})

export const plan = style({
  gridArea: 'plan',
  display: 'grid',
  minWidth: 0,
  minHeight: 0,
  '@media': { [onDesk]: { padding: `0 ${spacings.s16} ${spacings.s16}` } },
})

const panel = style({
  overflowY: 'auto',
  scrollbarWidth: 'thin',
  scrollbarColor: `${colors.neutral300} transparent`,
  background: colors.neutral0,
})

const card = {
  marginBlockEnd: spacings.s16,
  borderRadius: radii.xl,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.md}`,
}

export const list = style([
  panel,
  card,
  {
    gridArea: 'list',
    width: 304,
    marginInlineStart: spacings.s16,
    padding: spacings.s12,
  },
])

export const sheet = style({ padding: `0 ${spacings.s12} ${spacings.s12}`, minWidth: 320 })

const partOfPhone = 'calc(var(--visual-viewport-height, 100dvh) * 0.42)'

/** It never takes more than half of a phone, so that the place that it is about stays in sight. */
export const chosen = style([
  panel,
  {
    gridArea: 'chosen',
    maxHeight: partOfPhone,
    padding: spacings.s20,
    paddingBlockStart: spacings.s12,
    borderRadius: `${radii.xl} ${radii.xl} 0 0`,
    boxShadow: shadows.lg,
    '@media': {
      [onDesk]: { ...card, maxHeight: 'none', width: 344, marginInlineEnd: spacings.s16, padding: spacings.s20 },
    },
  },
])

/** While people choose several things, the plan doesn't move under their finger. */
export const steady = style({ minHeight: partOfPhone, '@media': { [onDesk]: { minHeight: 0 } } })

export const foot = style({ gridArea: 'foot', position: 'relative', zIndex: 1 })

export const who = style({ display: 'flex', alignItems: 'center', gap: spacings.s12, marginBlockEnd: spacings.s16 })
