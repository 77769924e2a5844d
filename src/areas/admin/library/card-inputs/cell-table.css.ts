/*
 * Lays out one and the same table markup in two ways. Without a matching media query, table, body,
 * row and cell are blocks and grids, so that each row stands as a card with its fields below each
 * other. From the tablet query on, the same elements get their table display values back and share
 * collapsed borders.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

/**
 * Every switch of layout hangs on this one query. A part that switched at another width would
 * leave grid boxes inside a table.
 */
const desk = mediaQueries.tabletPortrait

export const table = style({
  display: 'block',
  width: '100%',
  '@media': { [desk]: { display: 'table', borderCollapse: 'collapse' } },
})

export const head = style({ display: 'none', '@media': { [desk]: { display: 'table-header-group' } } })

export const heading = style({
  ...typographyCss('bodySm', { fontWeight: fontWeights.bold }),
  padding: `0 ${spacings.s12} ${spacings.s8}`,
  textAlign: 'start',
})

export const body = style({
  display: 'grid',
  gap: spacings.s12,
  '@media': { [desk]: { display: 'table-row-group' } },
})

/** On a phone a card, whose last place is for what can be done with it. */
export const row = style({
  display: 'grid',
  gap: spacings.s8,
  padding: spacings.s12,
  border: `${borderWidths.default} solid ${colors.neutral300}`,
  borderRadius: radii.lg,
  background: colors.neutral100,
  '@media': { [desk]: { display: 'table-row', padding: 0, border: 0, background: 'none' } },
})

/**
 * The headings are hidden in the card layout, so the name comes from the data-label attribute of
 * the cell. In the table it goes again, as the heading shows it.
 */
export const cell = style({
  display: 'grid',
  gridTemplateColumns: '6rem minmax(0, 1fr)',
  alignItems: 'center',
  selectors: { '&::before': { content: 'attr(data-label)', ...typographyCss('bodySm'), color: colors.neutral700 } },
  '@media': {
    [desk]: {
      display: 'table-cell',
      border: `${borderWidths.default} solid ${colors.neutral300}`,
      selectors: { '&::before': { content: 'none' } },
    },
  },
})

/**
 * In the table the cell draws the lines, so the input drops its own. The negative offset keeps the
 * focus outline inside the input's edge.
 */
export const input = style({
  width: '100%',
  minWidth: 0,
  minHeight: 44,
  padding: `${spacings.s8} ${spacings.s12}`,
  border: `${borderWidths.default} solid ${colors.neutral500}`,
  borderRadius: radii.md,
  background: colors.neutral0,
  selectors: {
    '&:focus': { outline: `${borderWidths.fatter} solid ${colors.brand1}`, outlineOffset: '-3px' },
    '&[aria-invalid=true]': { background: colors.negativePale },
  },
  '@media': { [desk]: { border: 0, borderRadius: 0 } },
})

export const number = style({
  fontVariantNumeric: 'tabular-nums',
  '@media': { [desk]: { textAlign: 'end' } },
})

/** Beside the buttons. */
export const problem = style({ ...typographyCss('bodySm'), alignSelf: 'center', marginInlineEnd: 'auto' })

export const action = style({
  justifySelf: 'end',
  '@media': { [desk]: { width: 48, paddingInlineStart: spacings.s4 } },
})
