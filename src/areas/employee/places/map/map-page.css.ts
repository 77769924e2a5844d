import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, mediaQueries, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletPortrait

/** Fills the dialog with the pale ground on which plans lie. */
export const page = style({
  flex: 1,
  display: 'flex',
  flexDirection: 'column',
  gap: spacings.s8,
  minHeight: 0,
  background: colors.neutral200,
  '@media': { [desk]: { gap: spacings.s16, padding: `${spacings.s16} ${spacings.s24}` } },
})

export const header = style({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s12,
  padding: `${spacings.s8} ${spacings.s8} 0 ${spacings.s16}`,
  '@media': { [desk]: { padding: 0 } },
})

export const title = style({ ...typographyCss('heading4'), minWidth: 0 })

export const plan = style({ flex: 1, minHeight: 0 })
