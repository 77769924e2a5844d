import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, mediaQueries, spacings } from '~/kit/styles/tokens'

const beside = mediaQueries.tabletPortrait

export const columns = style({
  '@media': { [beside]: { display: 'flex', alignItems: 'start', gap: spacings.s8 } },
})
export const list = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignContent: 'start',
  gap: spacings.s8,
  flex: 1,
  minWidth: 0,
})

export const preview = style({
  alignSelf: 'stretch',
  flex: 'none',
  boxSizing: 'border-box',
  width: 300,
  minHeight: 320,
  paddingInlineStart: spacings.s16,
  borderInlineStart: `${borderWidths.default} solid ${colors.neutral200}`,
})
/** It stays in sight while the rows scroll. */
export const previewInSight = style({
  position: 'sticky',
  insetBlockStart: 'var(--preview-top, 0px)',
  maxHeight: 'var(--preview-height, 60vh)',
  overflowY: 'auto',
  overscrollBehavior: 'contain',
})
export const suggestion = style({ flex: 'none' })

export const sectionTop = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
  minHeight: 44,
})
export const sectionLabel = style({
  ...typographyCss('bodySm', { fontWeight: fontWeights.bold }),
  color: colors.neutral700,
})

export const entryRow = style({ display: 'flex', alignItems: 'center' })
export const entryButton = style({
  flex: 1,
  minWidth: 0,
  textAlign: 'start',
  selectors: {
    '&:hover': { background: colors.neutral200 },
    '&:focus-visible': { outline: `${borderWidths.fatter} solid ${colors.brand1}`, outlineOffset: -3 },
  },
})
export const note = style({ ...typographyCss('bodySm'), color: colors.neutral600, paddingBlock: spacings.s8 })

/** However long the list is, people see what is missing in it. */
export const failures = style({
  position: 'sticky',
  insetBlockEnd: 'var(--below, 0px)',
  background: colors.neutral0,
  borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}`,
})
export const failure = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s12,
  minHeight: 56,
})
