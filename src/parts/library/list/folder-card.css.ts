import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { cutOffAfterTwo } from '~/kit/styles/text.css'
import { borderWidths, colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const withMouse = mediaQueries.hoverEnabled

/** A tick takes the place of the folder's sign when it is wanted. On a phone the sign stands above the name. */
export const card = style({
  display: 'grid',
  alignContent: 'space-between',
  gap: spacings.s4,
  height: '100%',
  minHeight: 92,
  padding: spacings.s10,
  borderRadius: radii.lg,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}`,
  '@media': {
    [withMouse]: {
      display: 'flex',
      alignItems: 'center',
      gap: spacings.s10,
      minHeight: 60,
      background: colors.neutral100,
      selectors: { '&:hover': { background: colors.neutral200 } },
    },
  },
})
globalStyle(`[data-selected] ${card}`, {
  background: colors.brandPale,
  boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
})

export const sign = style({
  marginInlineStart: `calc(-1 * ${spacings.s4})`,
  '@media': { [withMouse]: { marginInlineStart: 0 } },
})
globalStyle(`[role=row]:is(:hover, :focus-within, [data-selected]) ${sign}`, {
  '@media': { [withMouse]: { opacity: 'var(--under-tick, 1)' } },
})
globalStyle(`[role=row]:has(input[type=checkbox]) ${sign}`, {
  '@media': { [`not all and ${withMouse}`]: { opacity: 'var(--under-tick, 1)' } },
})

export const name = style([
  cutOffAfterTwo,
  {
    ...typographyCss('bodySm'),
    fontWeight: fontWeights.bold,
    paddingInlineEnd: `calc(var(--menu-room, 0px) - ${spacings.s8})`,
  },
])
