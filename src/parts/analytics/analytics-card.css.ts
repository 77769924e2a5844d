/*
 * Lays a card out as a column, in which an empty state can grow into the spare height.
 */
import { style } from '@vanilla-extract/css'
import { fontSizes, spacings } from '~/kit/styles/tokens'

export const card = style({ display: 'flex', flexDirection: 'column' })

/** Larger than the line of the title, without moving it. */
export const log = style({ flex: 'none', marginBlock: `calc(-1 * ${spacings.s10})`, background: 'transparent' })

export const empty = style({ flex: 1, alignContent: 'center', padding: `${spacings.s8} 0 ${spacings.s16}` })

/**
 * In a column, the auto margin takes the spare height and so pushes the link to the bottom.
 */
export const more = style({
  display: 'inline-flex',
  alignItems: 'center',
  alignSelf: 'start',
  gap: spacings.s4,
  minHeight: 44,
  marginBlockStart: 'auto',
  fontSize: fontSizes.bodySm,
})
