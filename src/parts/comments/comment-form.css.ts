import { style } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const form = style({
  display: 'grid',
  gridTemplateColumns: 'auto minmax(0, 1fr) auto',
  columnGap: spacings.s8,
  alignItems: 'end',
})

export const note = style({
  gridColumn: '1 / -1',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  color: colors.neutral600,
  fontSize: fontSizes.bodySm,
})

/** Beside the first line that is written, as high as the button. */
export const face = style({ marginBlockEnd: spacings.s2 })
export const field = style({ minWidth: 0 })

/** Below all of it, while somebody writes on a phone. */
export const tools = style({
  gridColumn: '1 / -1',
  selectors: { '&:not(:empty)': { marginBlockStart: spacings.s8 } },
})
