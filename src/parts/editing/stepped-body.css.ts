import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, mediaQueries, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletPortrait

/** The steps stand beside the one on show, or above it on a phone. */
export const frame = style({
  flex: '1 1 auto',
  display: 'flex',
  flexDirection: 'column',
  minHeight: 0,
  '@media': { [desk]: { flexDirection: 'row' } },
})

export const steps = style({
  flex: 'none',
  padding: `${spacings.s8} var(--edge)`,
  '@media': { [desk]: { width: 220, paddingInlineEnd: 0 } },
})

/** As high for all, so that the buttons stay where they are. */
export const step = style({ height: '60dvh', '@media': { [desk]: { flex: 1, minWidth: 0, height: '64dvh' } } })

/** It has the focus until something in it takes it. */
export const content = style({ outline: 'none' })

/** Before the buttons, and above them on a phone. */
export const note = style({
  ...typographyCss('bodySm'),
  alignSelf: 'center',
  flex: '1 1 100%',
  color: colors.neutral600,
  selectors: { '&:empty': { display: 'none' } },
  '@media': { [desk]: { flex: 1 } },
})
