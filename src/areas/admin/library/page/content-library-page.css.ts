import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

export const find = style({
  display: 'grid',
  gap: spacings.s8,
  '@media': {
    [onDesk]: { display: 'flex', alignItems: 'center', gap: spacings.s12, marginBlockEnd: spacings.s16 },
  },
})
export const search = style({ minWidth: 0, '@media': { [onDesk]: { flex: 'none', width: 280 } } })
/** The bar in it brings the room below it along. */
export const filters = style({
  flex: 1,
  minWidth: 0,
  '@media': { [onDesk]: { marginBlockEnd: `calc(-1 * ${spacings.s8})` } },
})

export const split = style({
  '@media': {
    [onDesk]: {
      display: 'grid',
      gridTemplateColumns: '240px minmax(0, 1fr)',
      alignItems: 'start',
      gap: spacings.s32,
    },
  },
})

/** Stays beside long lists, so that things can be carried to it from anywhere. */
export const aside = style({
  position: 'sticky',
  insetBlockStart: 0,
  display: 'flex',
  flexDirection: 'column',
  gap: spacings.s16,
  // Title and search stand above it.
  maxHeight: 'calc(var(--page-height, 100dvh) - 208px)',
})
export const tree = style({
  overflow: 'auto',
  // Room for the ring of what has the focus.
  marginInline: `calc(-1 * ${spacings.s4})`,
  paddingInline: spacings.s4,
  scrollbarWidth: 'thin',
  scrollbarColor: `${colors.neutral300} transparent`,
})

export const contents = style({ minWidth: 0 })

/** Says what the contents below it are. */
export const where = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, marginBlockEnd: spacings.s12 })
/** The bar in it brings the room below it along. */
export const order = style({ flex: 'none', marginInlineStart: 'auto', marginBlockEnd: `calc(-1 * ${spacings.s12})` })

export const dropHint = style({
  ...typographyCss('bodySm'),
  display: 'grid',
  justifyItems: 'center',
  alignContent: 'center',
  gap: spacings.s8,
  flex: 'none',
  minHeight: 112,
  marginBlockEnd: spacings.s12,
  padding: spacings.s16,
  border: `${borderWidths.fat} dashed ${colors.neutral400}`,
  borderRadius: radii.lg,
  background: colors.neutral100,
  color: colors.neutral700,
  textAlign: 'center',
  transition: `border-color ${durations.faster}, background ${durations.faster}`,
  selectors: { '&[data-drop-target]': { borderColor: colors.brand1, background: colors.brandPale } },
})
