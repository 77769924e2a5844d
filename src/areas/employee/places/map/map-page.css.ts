import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, mediaQueries, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletPortrait

/** Fills the dialog with the pale ground on which plans lie. */
export const page = style({
  flex: 1,
  display: 'flex',
  minHeight: 0,
  paddingBlockStart: spacings.s8,
  background: colors.neutral200,
  '@media': { [desk]: { padding: `${spacings.s16} ${spacings.s24}` } },
})

export const title = style({
  ...typographyCss('heading4'),
  flex: '1 1 0',
  minWidth: 100,
  '@media': { [desk]: { flex: '0 1 auto', marginInlineEnd: spacings.s8 } },
})

/** At the end of the first row, after the floors. */
export const close = style({ order: 1 })

export const plan = style({ flex: 1, minWidth: 0, minHeight: 0 })
