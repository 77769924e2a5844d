import { globalStyle, style } from '@vanilla-extract/css'
import { stack, wrappingRow } from '~/kit/styles/arranging.css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const preview = style([stack, { gap: spacings.s12 }])
export const toolbar = wrappingRow
export const choices = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 144px), 1fr))',
  gap: spacings.s12,
})

/** What a display is held by, as wide however much the display is drawn smaller. */
const rim = '7px'

export const stage = style({ position: 'relative', padding: rim })
export const place = style({ position: 'relative' })
/** The most room that a preview may take. It is measured, and nothing is drawn in it. */
export const room = style({
  position: 'absolute',
  insetInline: rim,
  top: rim,
  height: 'min(48dvh, 560px, var(--preview-room, 560px))',
  visibility: 'hidden',
})
export const frame = style({
  position: 'absolute',
  top: 0,
  overflow: 'hidden',
  background: colors.neutral200,
  outline: `calc(${rim} / var(--scale)) solid ${colors.neutral900}`,
  borderRadius: `calc(${radii.md} / var(--scale))`,
})
globalStyle(`${frame} > *`, { display: 'block', width: '100%', height: '100%', border: 0, objectFit: 'inherit' })
