import { style } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

/** The parts of the page beside its preview. On a phone one of them fills the screen. */
export const panes = style({
  flex: 1,
  minHeight: 0,
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gridTemplateRows: 'minmax(0, 1fr)',
  '@media': { [onDesk]: { gridTemplateColumns: '420px minmax(0, 1fr)' } },
})

export const parts = style({
  overflowY: 'auto',
  overscrollBehavior: 'contain',
  position: 'relative',
  scrollPaddingBlock: spacings.s24,
  padding: `${spacings.s8} var(--edge) ${spacings.s24}`,
  '@media': { [onDesk]: { borderInlineEnd: `${borderWidths.default} solid ${colors.neutral300}` } },
})

export const previewPane = style({ minHeight: 0, padding: `${spacings.s8} var(--edge) ${spacings.s16}` })
export const alone = style({ flex: 1 })
export const note = style({ padding: `0 var(--edge) ${spacings.s8}` })

/** Only where there isn't room for both. */
export const hidden = style({ '@media': { [`not all and ${onDesk}`]: { display: 'none' } } })

export const top = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
  marginBlockEnd: spacings.s12,
})
export const onlyOnPhone = style({ '@media': { [onDesk]: { display: 'none' } } })
