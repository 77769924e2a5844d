import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

/** What the page's tabs take from the sidebar. */
export const page = style({
  vars: { '--tabs-above': '72px' },
  transition: 'opacity 200ms',
  selectors: { '&[inert]': { opacity: 0.4 } },
})

/** Stays in sight, however far people have scrolled. */
export const blocking = style({
  position: 'sticky',
  insetBlockStart: `calc(var(--covered-top, 0px) + ${spacings.s16})`,
  zIndex: 2,
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  marginBlockEnd: spacings.s16,
  padding: spacings.s16,
  borderRadius: radii.lg,
  background: colors.brandPale,
  color: colors.neutral900,
})
