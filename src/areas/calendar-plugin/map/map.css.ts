import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, mediaQueries, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletPortrait

/** Fills the window with the pale ground on which plans lie. */
export const page = style({
  display: 'flex',
  flexDirection: 'column',
  height: '100dvh',
  paddingBlockStart: spacings.s16,
  background: colors.neutral200,
  '@media': { [desk]: { padding: `${spacings.s16} ${spacings.s24}` } },
})

/** Stands in the row of the floors, which leaves the plan more room. */
export const head = style({
  flex: '1 1 100%',
  minWidth: 0,
  '@media': { [desk]: { flex: '0 1 auto', marginInlineEnd: spacings.s8 } },
})

export const title = style(typographyCss('heading4'))
export const where = style({ ...typographyCss('bodySm'), color: colors.neutral700 })
