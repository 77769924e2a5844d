import { style } from '@vanilla-extract/css'
import { row, widerStack, wideStack } from '~/kit/styles/arranging.css'
import { colors, mediaQueries, spacings, zIndices } from '~/kit/styles/tokens'

const beside = mediaQueries.tabletLandscape

export const types = style({ flex: 'none', paddingInline: 'var(--edge)', paddingBottom: spacings.s8 })

/** As high for each kind, so that nothing jumps when people look at another. */
export const body = style([
  widerStack,
  {
    '@media': {
      [mediaQueries.tabletPortrait]: { height: '38rem' },
      [beside]: { gridTemplateColumns: 'minmax(0, 1fr) 20rem', columnGap: spacings.s40 },
    },
  },
])

/** As high as the field that it replaces once it is known that there is no choice. */
export const onlyPlace = style([row, { minHeight: 48 }])

export const paper = style([wideStack])
export const side = style([wideStack])
/** Nobody has help where there is no text, or no AI. */
export const help = style({ selectors: { '&:empty': { display: 'none' } } })

/** In sight while a long text is scrolled. */
export const toolbar = style({
  position: 'sticky',
  zIndex: zIndices.above,
  insetBlockStart: `calc(-1 * ${spacings.s8})`,
  marginBlockEnd: spacings.s12,
  background: colors.neutral0,
  selectors: { '&:empty': { display: 'none' } },
})

export const footerToolbar = style({ flex: '1 1 100%', minWidth: 0, selectors: { '&:empty': { display: 'none' } } })
