import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

const line = `${borderWidths.default} solid ${colors.neutral200}`

export const frame = style({ display: 'flex', flexDirection: 'column', height: '100%', minHeight: 0 })
export const header = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  flex: 'none',
  minHeight: 73,
  padding: `${spacings.s8} ${spacings.s16}`,
  borderBlockEnd: line,
})
export const title = style({
  ...typographyCss('heading5'),
  flex: 1,
  minWidth: 0,
  paddingInlineStart: spacings.s8,
  overflowWrap: 'anywhere',
})
export const body = style({
  flex: 1,
  minHeight: 0,
  overflowY: 'auto',
  overscrollBehavior: 'contain',
  padding: `${spacings.s16} ${spacings.s24} 36px`,
  scrollbarWidth: 'thin',
  scrollbarColor: `${colors.neutral300} transparent`,
})
export const footer = style({
  display: 'flex',
  flexWrap: 'wrap',
  justifyContent: 'end',
  gap: spacings.s12,
  flex: 'none',
  padding: `${spacings.s16} ${spacings.s24} calc(${spacings.s16} + env(safe-area-inset-bottom))`,
  borderBlockStart: line,
})
// Toasts keep clear of it.
globalStyle(':root[data-panel-footer]', { vars: { '--dock-height': '104px' } })
export const mainButton = style({ flex: '1 0 auto' })

/** Heads a part of a panel. */
export const heading = style({
  ...typographyCss('overline', { fontWeight: fontWeights.bold }),
  color: colors.neutral700,
  textTransform: 'uppercase',
})

/** Leads to one of the panels, and says at a glance how it stands there. */
export const entry = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s16,
  width: '100%',
  minHeight: 64,
  padding: `${spacings.s8} ${spacings.s12}`,
  marginInline: `calc(-1 * ${spacings.s12})`,
  boxSizing: 'content-box',
  borderRadius: radii.lg,
  textAlign: 'start',
  cursor: 'pointer',
  selectors: { '&:hover': { background: colors.neutral200 } },
})
export const words = style({ display: 'grid', flex: 1, minWidth: 0 })
export const name = style({ fontWeight: fontWeights.bold })
export const state = style({ ...typographyCss('bodySm'), color: colors.neutral700, overflowWrap: 'anywhere' })

/** Its panel has edges of its own. */
export const drawer = style({ vars: { '--edge': '0px' } })
