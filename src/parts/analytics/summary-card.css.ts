/*
 * Styles for the small cards of single figures: the quiet name above a figure, the row that
 * reports a failure, and a wrapping list of statuses with coloured dots.
 */
import { style } from '@vanilla-extract/css'
import { colors, fontSizes, radii, spacings } from '~/kit/styles/tokens'

export const card = style({ padding: `${spacings.s14} ${spacings.s16}` })

export const name = style({ color: colors.neutral700, fontSize: fontSizes.bodySm })

export const failure = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
})

export const statuses = style({ display: 'flex', flexWrap: 'wrap', gap: `${spacings.s4} ${spacings.s16}` })
/**
 * The dot is neutral unless `data-status` says otherwise: "online" gives the positive colour,
 * "lost-com" the negative one.
 */
export const status = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  '::before': {
    content: '',
    flex: 'none',
    width: 10,
    height: 10,
    borderRadius: radii.full,
    background: colors.neutral500,
  },
  selectors: {
    '&[data-status=online]::before': { background: colors.positive },
    '&[data-status=lost-com]::before': { background: colors.negative },
  },
})
