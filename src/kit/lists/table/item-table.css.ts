import { style } from '@vanilla-extract/css'
import { oneLine, typographyCss } from '~/kit/styles/mixins'
import {
  borderWidths,
  colors,
  fontSizes,
  fontWeights,
  mediaQueries,
  radii,
  shadows,
  spacings,
} from '~/kit/styles/tokens'
import { underTick } from '../selection/tick.css'

export const frame = style({ minWidth: 0 })

/** Header and rows follow the same `--tracks`, so that no column moves while people scroll. */
export const table = style({ display: 'block', width: '100%' })
const tracks = { display: 'grid', gridTemplateColumns: 'var(--tracks)', alignItems: 'center' } as const

export const head = style({ display: 'block' })
export const headRow = style(tracks)
export const headCell = style({ display: 'flex', alignItems: 'center', minWidth: 0 })
export const cutOff = style({ overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: oneLine })
export const sortButton = style({
  display: 'inline-flex',
  alignItems: 'center',
  gap: spacings.s4,
  minWidth: 0,
  minHeight: 44,
  fontWeight: fontWeights.bold,
  cursor: 'pointer',
  selectors: { '&:hover': { color: colors.neutral900 } },
})

export const body = style({ display: 'block', position: 'relative' })

/** Where a row that is being moved would land. */
const dropLine = {
  content: '',
  position: 'absolute',
  zIndex: 1,
  insetInline: 0,
  height: borderWidths.fatter,
  borderRadius: radii.full,
  background: colors.brand1,
} as const

const anyRow = style({
  ...typographyCss('bodySm'),
  position: 'absolute',
  insetBlockStart: 0,
  insetInline: 0,
  color: colors.neutral700,
  // Clear of the bar for ticked rows, when the focus brings the row into sight.
  scrollMarginBlock: `${spacings.s8} ${spacings.s96}`,
  selectors: {
    '&:focus-visible': { zIndex: 1 },
    '&[data-dragged]': { zIndex: 2, background: colors.neutral0, borderRadius: radii.lg, boxShadow: shadows.lg },
    '&[data-drop=before]::after': { ...dropLine, insetBlockStart: -2 },
    '&[data-drop=after]::after': { ...dropLine, insetBlockEnd: -2 },
  },
})

export const row = style([
  anyRow,
  tracks,
  {
    minHeight: 56,
    borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}`,
    selectors: {
      '&:focus-visible': { outlineOffset: `calc(-1 * ${borderWidths.fatter})`, borderRadius: radii.lg },
      '&[data-selected]': { borderRadius: radii.lg },
      // Ticked rows that follow each other make one block.
      '&[data-selected][data-joined~=before]': { borderStartStartRadius: 0, borderStartEndRadius: 0 },
      '&[data-selected][data-joined~=after]': { borderEndStartRadius: 0, borderEndEndRadius: 0 },
    },
  },
])

const cardSurface = style({
  display: 'flex',
  alignItems: 'center',
  gap: `${spacings.s4} ${spacings.s14}`,
  padding: spacings.s12,
  borderRadius: radii.lg,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.sm}`,
})

/** The first line says what the card is about; the second one holds the rest. */
export const card = style([
  anyRow,
  cardSurface,
  {
    flexWrap: 'wrap',
    selectors: {
      '&&:hover:not([data-selected])': { background: colors.neutral0 },
      '&[data-selected]': {
        background: colors.brandPale,
        boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
      },
      '&::before': { content: '', order: 1, flexBasis: '100%' },
    },
  },
])
const inCard = `${card} > &`

const pad = `${spacings.s8} ${spacings.s12}`

export const cell = style({
  minWidth: 0,
  padding: pad,
  selectors: { [inCard]: { order: 2, padding: 0 }, [`${inCard}:empty`]: { display: 'none' } },
})
/** On a card, the last of several stands at the far end. */
export const lastCell = style([cell, { selectors: { [inCard]: { marginInlineStart: 'auto' } } }])
export const leadCell = style({
  minWidth: 0,
  padding: pad,
  color: colors.neutral900,
  fontSize: fontSizes.bodyMd,
  fontWeight: fontWeights.bold,
  selectors: { [inCard]: { flex: 1, padding: 0 } },
})
export const pictureCell = style({
  paddingInlineStart: spacings.s12,
  selectors: { [inCard]: { flex: 'none', padding: 0 } },
})

export const controlCell = style({ justifySelf: 'center' })
export const placeCell = style({ justifySelf: 'center', selectors: { [inCard]: { order: 2 } } })
export const menuCell = style({ justifySelf: 'center', selectors: { [inCard]: { marginInline: '-6px' } } })

/** On a card the box lies on the picture, if there is one. */
const onPicture = `${card}[data-has-picture] > &`
export const tickCell = style({
  justifySelf: 'center',
  selectors: {
    [onPicture]: { position: 'absolute', zIndex: 1, insetBlockStart: -4, insetInlineStart: spacings.s8 },
    // Behind the handle, which people drag.
    [`${card}[data-has-picture] > ${controlCell} ~ &`]: {
      insetInlineStart: `calc(${spacings.s8} + 28px + ${spacings.s14})`,
    },
    [`${onPicture}::before`]: underTick,
  },
})
export const shyTickCell = style([
  tickCell,
  {
    '@media': {
      [mediaQueries.hoverEnabled]: {
        opacity: 0,
        selectors: { ':is(tr:hover, tr:focus-within, tr:focus, tr[data-selected]) > &': { opacity: 1 } },
      },
    },
  },
])

export const skeletonRow = style({ display: 'flex', alignItems: 'center', gap: spacings.s16, height: 73 })
export const skeletonCard = style([cardSurface, { height: 106, marginBlockEnd: spacings.s10 }])
export const skeletonWords = style({ display: 'grid', gap: spacings.s8, flex: 1 })
