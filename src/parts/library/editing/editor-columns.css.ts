import { globalStyle, style } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, spacings, zIndices } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletLandscape

export const columns = style({
  display: 'flex',
  flexDirection: 'column',
  gap: spacings.s24,
  '@media': {
    [desk]: {
      display: 'grid',
      gridTemplateColumns: 'minmax(0, 1fr) minmax(0, 1fr)',
      alignItems: 'start',
      gap: spacings.s32,
    },
  },
})

export const form = style({ display: 'flex', flexDirection: 'column', gap: spacings.s20, minWidth: 0 })

export const aside = style({ minWidth: 0 })

export const preview = style({
  order: -1,
  minWidth: 0,
  '@media': { [desk]: { order: 0, position: 'sticky', top: 0 } },
})

/** A toolbar above it scrolls away. A keyboard leaves less room, and the preview with it. */
export const livePreview = style([
  preview,
  {
    vars: { '--preview-room': 'calc(var(--visual-viewport-height) * 0.23)' },
    position: 'sticky',
    top: 'var(--scrolled-away, 0px)',
    zIndex: zIndices.above,
    // The form goes under it over the whole width of the dialog.
    marginInline: 'calc(-1 * var(--edge, 0px))',
    padding: `0 var(--edge, 0px) ${spacings.s12}`,
    borderBlockEnd: `${borderWidths.default} solid ${colors.neutral300}`,
    background: colors.neutral0,
    selectors: { '&:has([role=toolbar])': { vars: { '--scrolled-away': '-56px' } } },
    '@media': {
      [desk]: { vars: { '--preview-room': '560px' }, top: 0, marginInline: 0, padding: 0, borderBlockEnd: 0 },
    },
  },
])

/** What gets the focus by a key comes into sight below the preview, not under it. */
export const formBelowPreview = style([form])
globalStyle(`${formBelowPreview} *`, {
  scrollMarginBlockStart: 'calc(var(--visual-viewport-height) * 0.32)',
  '@media': { [desk]: { scrollMarginBlockStart: 0 } },
})
