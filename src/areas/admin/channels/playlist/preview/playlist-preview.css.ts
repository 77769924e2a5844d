import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const place = style({ marginBlockStart: spacings.s16 })

export const fullScreen = style({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  background: colors.neutral900,
})

export const leave = style({
  position: 'absolute',
  insetBlockStart: `max(${spacings.s12}, env(safe-area-inset-top))`,
  insetInlineEnd: spacings.s12,
  zIndex: 1,
})

/** What is above and below a preview, so that all of it shows at once. */
const others = '280px'

export const display = style({
  overflow: 'hidden',
  // What it shows has the display's shape, without the frame.
  boxSizing: 'content-box',
  aspectRatio: 'var(--ratio)',
  width: `min(100% - 12px, calc((100dvh - ${others}) * var(--ratio)))`,
  marginInline: 'auto',
  border: `6px solid ${colors.neutral900}`,
  borderRadius: radii.md,
  selectors: {
    [`${fullScreen} &`]: { width: 'min(100vw, calc(100dvh * var(--ratio)))', border: 0, borderRadius: 0 },
  },
})

export const phone = style({
  display: 'block',
  width: 'min(100%, 402px)',
  height: `max(480px, calc(100dvh - ${others}))`,
  marginInline: 'auto',
  border: `6px solid ${colors.neutral900}`,
  borderRadius: radii.xl,
  background: colors.neutral100,
  boxSizing: 'border-box',
  selectors: { [`${fullScreen} &`]: { height: '100dvh', borderWidth: borderWidths.default } },
})

export const mail = style({ maxWidth: 680, marginInline: 'auto' })
