import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings, zIndices } from '~/kit/styles/tokens'

const onPhones = `not all and ${mediaQueries.tabletPortrait}`

/** Around a text and its toolbar, which follows it on a phone. */
export const editor = style({ display: 'flex', flexDirection: 'column', minWidth: 0 })

export const docked = style({
  position: 'sticky',
  insetBlockStart: 0,
  zIndex: zIndices.above,
  marginBlockEnd: spacings.s8,
  paddingBlockEnd: spacings.s8,
  // The text passes below it.
  background: colors.neutral0,
  selectors: { '&:empty': { display: 'none' } },
  '@media': {
    [onPhones]: {
      order: 1,
      insetBlockStart: 'auto',
      insetBlockEnd: 'var(--lower-edge, var(--dock-height, 0px))',
      marginBlock: 0,
      paddingBlock: `${spacings.s8} 0`,
    },
  },
})

export const toolbar = style({
  display: 'flex',
  flexWrap: 'wrap',
  width: 'fit-content',
  maxWidth: '100%',
  padding: spacings.s4,
  borderRadius: 28,
  background: colors.neutral100,
  userSelect: 'none',
  '@media': { [onPhones]: { justifyContent: 'space-between', width: 'auto', padding: 0 } },
})

/** Holds the toolbar of a text within this one, in place of its own. */
export const innerToolbar = style({ selectors: { '&:empty': { display: 'none' } } })
globalStyle(`${innerToolbar}:not(:empty) + ${toolbar}`, { display: 'none' })

export const tool = style({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 44,
  height: 44,
  borderRadius: radii.full,
  color: colors.neutral700,
  cursor: 'pointer',
  selectors: {
    '&:hover': { background: colors.neutral200 },
    '&[aria-pressed=true]': {
      background: colors.brandPale,
      boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
      color: colors.brand1,
    },
  },
})

/** Phones show what people need most, and the rest below it. */
globalStyle(`${toolbar}:not([data-open]) > [data-rare]`, { '@media': { [onPhones]: { display: 'none' } } })
export const more = style({
  order: 1,
  '@media': { [mediaQueries.tabletPortrait]: { selectors: { '&&': { display: 'none' } } } },
})

export const besideText = style({
  position: 'fixed',
  inset: 'auto',
  boxSizing: 'border-box',
  maxWidth: `calc(100vw - ${spacings.s16})`,
  maxHeight: 'var(--room)',
  margin: 0,
  padding: spacings.s4,
  border: 0,
  borderRadius: radii.lg,
  background: colors.neutral0,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.lg}`,
  color: colors.neutral900,
  // High-contrast colours take shadows away, and show this line.
  outline: `${borderWidths.default} solid transparent`,
  whiteSpace: 'normal',
})

export const selectionTools = style({ borderRadius: 28, padding: 0 })
globalStyle(`${selectionTools} > ${toolbar}`, { background: 'none' })

export const suggestions = style({
  width: `min(24rem, calc(100vw - ${spacings.s16}))`,
  padding: spacings.s8,
  selectors: { '&&': { maxHeight: 'min(23rem, var(--room))' } },
})

export const colorTool = style({
  gridAutoFlow: 'column',
  width: 56,
  gap: spacings.s2,
  justifyContent: 'center',
  color: '#000',
})
export const swatch = style({
  ...typographyCss('bodyMd'),
  // As large as the palest colour needs to be read.
  fontSize: '1.1875rem',
  padding: `0 ${spacings.s4}`,
  borderRadius: radii.sm,
  fontWeight: 'bold',
})

/** Black, then a row of words and one of grounds. */
export const colorList = style({ display: 'grid', gridTemplateColumns: 'repeat(6, 44px)' })
export const color = style({
  display: 'grid',
  placeItems: 'center',
  height: 44,
  borderRadius: radii.md,
  color: '#000',
  cursor: 'pointer',
  selectors: {
    '&:first-child': { gridColumn: '1 / -1' },
    '&:hover, &[data-active]': { boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.neutral400}` },
    '&[aria-selected=true]': { boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}` },
  },
})

export const linkMenu = style({ display: 'flex', alignItems: 'center', gap: spacings.s4 })
export const linkAddress = style({
  maxWidth: '16rem',
  padding: spacings.s8,
  overflow: 'hidden',
  color: colors.brand1,
  textDecoration: 'underline',
  textOverflow: 'ellipsis',
  whiteSpace: 'nowrap',
})
export const linkForm = style({
  display: 'grid',
  gap: spacings.s4,
  width: `min(24rem, calc(100vw - ${spacings.s24}))`,
  maxWidth: '100%',
  padding: spacings.s8,
})
export const linkRow = style({ display: 'flex', alignItems: 'start', gap: spacings.s4 })
export const linkField = style({ flex: 1, minWidth: 0 })
