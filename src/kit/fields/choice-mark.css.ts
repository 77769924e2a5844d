import { createVar, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, fontWeights, radii, shadows, spacings } from '~/kit/styles/tokens'

/** A row to tap: the mark, what it means and a hint. */
export const option = style({
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 48,
  minWidth: 0,
  cursor: 'pointer',
  selectors: { '&[data-disabled]': { cursor: 'not-allowed', color: colors.neutral600 } },
})
export const words = style({
  display: 'grid',
  flex: 1,
  minWidth: 0,
  paddingBlock: spacings.s8,
})
/** The label of a check box reaches over its whole row. */
export const label = style({
  cursor: 'inherit',
  selectors: { '&::after': { content: '', position: 'absolute', inset: 0 } },
})
export const strongLabel = style({ fontWeight: fontWeights.bold })
/** Among switches that are explained, one that isn't looks the same. */
export const shortLabel = style({ selectors: { [`section:has(${strongLabel}) &`]: { fontWeight: fontWeights.bold } } })
export const hint = style({ ...typographyCss('bodySm'), color: colors.neutral600 })

const ground = createVar()

/** In the system's high-contrast colours, a mark made of grounds alone would be gone. */
const keepsItsColors = { forcedColorAdjust: 'none' } as const

const focusRing = {
  outline: `${borderWidths.fatter} solid var(--focus, ${colors.brand1})`,
  outlineOffset: spacings.s2,
}

export const mark = style({
  ...keepsItsColors,
  vars: { [ground]: colors.neutral0 },
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 24,
  height: 24,
  border: `${borderWidths.fat} solid ${colors.neutral500}`,
  borderRadius: radii.sm,
  background: ground,
  color: colors.neutral0,
  transition: `background-color ${durations.faster}, border-color ${durations.faster}`,
  selectors: {
    ':has(> :focus-visible) > &, [data-focus-visible] > &': focusRing,
    '[data-disabled] &': { vars: { [ground]: colors.neutral200 }, borderColor: colors.neutral400 },
  },
})
export const round = style({ borderRadius: radii.full })
export const chosen = style({
  vars: { [ground]: colors.brand1 },
  borderColor: colors.brand1,
  selectors: { '[data-disabled] &': { vars: { [ground]: colors.neutral500 }, borderColor: colors.neutral500 } },
})
export const dot = style({ width: 10, height: 10, borderRadius: radii.full, background: 'currentColor' })

export const switchRow = style({ justifyContent: 'space-between' })
export const track = style({
  ...keepsItsColors,
  flex: 'none',
  width: 52,
  height: 32,
  padding: spacings.s4,
  borderRadius: radii.full,
  background: colors.neutral500,
  boxShadow: `inset 0 2px 0 color-mix(in srgb, ${colors.brand3} 12%, transparent)`,
  transition: `background-color ${durations.normal}`,
  selectors: {
    '[data-focus-visible] > &': focusRing,
    '[data-selected] > &': { background: colors.positive },
    '[data-disabled] > &': { opacity: 0.5 },
  },
})
export const thumb = style({
  display: 'block',
  width: 24,
  height: 24,
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: shadows.md,
  transition: `translate ${durations.normal}`,
  selectors: {
    '[data-selected] &': { translate: '20px' },
    '[dir=rtl] [data-selected] &': { translate: '-20px' },
  },
})

/** A native check box over its drawn one. */
export const nativeBox = style({
  position: 'absolute',
  insetInlineStart: '-10px',
  insetBlockStart: 'calc(50% - 22px)',
  width: 44,
  height: 44,
  margin: 0,
  opacity: 0,
  cursor: 'inherit',
})
