/*
 * Styles the rows of stored logins: a button in the card's heading, and a picture with a small
 * mark on its corner.
 */
import { style } from '@vanilla-extract/css'
import { deep } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

/** Its text ends where the rows end. */
export const edgeButton = style({ marginInlineEnd: `calc(-1 * ${spacings.s16})` })

/**
 * `mark` is positioned against this box, which keeps its size beside long text.
 */
export const picture = style({ position: 'relative', flex: 'none', marginInlineEnd: spacings.s4 })

/**
 * Sticks out 4 and 6 pixels over the corner. The shadow draws a ring that takes up no room.
 */
export const mark = style([
  deep,
  {
    position: 'absolute',
    insetBlockEnd: -4,
    insetInlineEnd: -6,
    display: 'grid',
    placeItems: 'center',
    width: 22,
    height: 22,
    borderRadius: radii.sm,
    boxShadow: `0 0 0 ${borderWidths.fat} ${colors.neutral0}`,
    fontSize: 13,
    fontWeight: fontWeights.bold,
    lineHeight: 1,
  },
])
