import { globalStyle, style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { borderWidths, colors, mediaQueries, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

/** Fills the dialog or the page around it: only what is settled scrolls. */
export const frame = style({
  vars: { '--edge': spacings.s16 },
  flex: 1,
  display: 'flex',
  flexDirection: 'column',
  minWidth: 0,
  minHeight: 0,
  background: colors.neutral100,
  '@media': { [onDesk]: { vars: { '--edge': spacings.s32 }, background: colors.neutral0 } },
})

export const top = style({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  padding: `${spacings.s8} var(--edge)`,
  '@media': { [onDesk]: { paddingBlock: `${spacings.s20} ${spacings.s12}` } },
})
/** The arrow, or the cross, stands in line with what is below it, though its button is larger. */
export const back = style({ marginInlineStart: `calc(-1 * ${spacings.s10})` })
export const close = style({ marginInlineEnd: `calc(-1 * ${spacings.s10})` })
export const name = style({ ...textEllipsis(2), flex: 1, minWidth: 0, overflowWrap: 'anywhere' })

export const body = style({
  flex: 1,
  display: 'flex',
  flexDirection: 'column',
  minHeight: 0,
  '@media': { [onDesk]: { flexDirection: 'row' } },
})
export const tabs = style({
  flex: 'none',
  padding: `${spacings.s4} var(--edge) ${spacings.s12}`,
  '@media': {
    [onDesk]: { width: 256, overflowY: 'auto', paddingBlock: `${spacings.s4} ${spacings.s24}`, paddingInlineEnd: 0 },
  },
})
export const panel = style({
  flex: 1,
  minWidth: 0,
  minHeight: 0,
  // Holds the hidden boxes of switches: focusing one would otherwise scroll the whole frame.
  position: 'relative',
  overflowY: 'auto',
  overscrollBehavior: 'contain',
  padding: `${spacings.s4} var(--edge) ${spacings.s32}`,
  outline: 'none',
})

/** The bar stands below what scrolls, so it needn't stick there, nor make way for a phone's keyboard. */
export const saveBar = style({
  flex: 'none',
  vars: { '--edge': '0px' },
  borderBlockStart: `${borderWidths.default} solid transparent`,
  selectors: { '&:empty': { display: 'none' } },
})
globalStyle(`${saveBar} > footer`, { position: 'static' })
