import { style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

/** Switched off: it stays in the list, but doesn't play. */
export const pictureOff = style({ opacity: 0.55, filter: 'grayscale(1)' })
export const off = style({ color: colors.neutral600 })

/** What is as high as a finger takes no more room on a card than its words do. */
export const lowCell = style({ marginBlock: `calc(-1 * ${spacings.s8})` })

export const words = style({ display: 'grid', minWidth: 0, gap: spacings.s2 })
export const name = style([cutOff])
export const second = style([
  cutOff,
  {
    ...typographyCss('bodySm'),
    display: 'flex',
    alignItems: 'center',
    gap: spacings.s4,
    color: colors.neutral600,
    fontWeight: 400,
  },
])
export const tickerText = style({
  ...typographyCss('bodySm'),
  display: '-webkit-box',
  WebkitBoxOrient: 'vertical',
  WebkitLineClamp: 2,
  overflow: 'hidden',
  color: colors.neutral600,
  fontWeight: 400,
})

export const chatButton = style({
  display: 'inline-flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: spacings.s4,
  minWidth: 44,
  minHeight: 44,
  borderRadius: radii.md,
  cursor: 'pointer',
  selectors: { '&:hover': { background: colors.neutral200 } },
})
export const untold = style([chatButton, { color: colors.neutral500 }])
export const chats = style({
  display: 'grid',
  gap: spacings.s8,
  '@media': { [mediaQueries.tabletPortrait]: { width: 320 } },
})
export const chatList = style({ display: 'grid', gap: spacings.s8, margin: 0, padding: 0, listStyle: 'none' })
export const chatButtons = style({ display: 'flex', justifyContent: 'end', gap: spacings.s8 })
