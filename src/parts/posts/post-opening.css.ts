import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii, shadows, spacings } from '~/kit/styles/tokens'

const frame = style({
  position: 'relative',
  overflow: 'hidden',
  borderRadius: radii.lg,
  background: colors.neutral200,
})

export const inTile = style([frame, { height: 176 }])
export const inRow = style([frame, { minHeight: 116 }])

export const picture = style({
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  objectFit: 'cover',
})

/** In the colour of the feed. */
export const ground = style({
  display: 'grid',
  placeItems: 'center',
  background: 'var(--wash)',
  color: 'var(--ink)',
})

export const day = style({
  position: 'absolute',
  insetBlockStart: spacings.s8,
  insetInlineStart: spacings.s8,
})

export const play = style({
  position: 'absolute',
  inset: 0,
  display: 'grid',
  placeItems: 'center',
  width: 'fit-content',
  height: 'fit-content',
  margin: 'auto',
  padding: spacings.s12,
  borderRadius: radii.full,
  background: colors.neutral0,
  color: colors.neutral900,
  boxShadow: shadows.md,
})

export const album = style([
  frame,
  {
    display: 'grid',
    gridTemplateColumns: '2fr 1fr',
    gridAutoRows: 'minmax(0, 1fr)',
    gap: spacings.s4,
    height: 232,
    background: 'none',
  },
])

// Each in its place, and the first of three beside the others.
globalStyle(`${album} > img`, { position: 'static', minHeight: 0 })
globalStyle(`${album} > img:first-child:nth-last-child(n + 3)`, { gridRow: 'span 2' })

export const more = style({
  ...typographyCss('heading4'),
  position: 'absolute',
  insetBlockEnd: 0,
  insetInlineEnd: 0,
  display: 'grid',
  placeItems: 'center',
  width: `calc((100% - ${spacings.s4}) / 3)`,
  height: `calc((100% - ${spacings.s4}) / 2)`,
  background: `color-mix(in srgb, ${colors.neutral900} 55%, transparent)`,
  color: colors.neutral0,
})

export const praised = style({ position: 'relative', display: 'inline-flex' })
export const praisedFace = style({
  boxShadow: `0 0 0 ${borderWidths.fatter} var(--wash)`,
  selectors: { '& + &': { marginInlineStart: `calc(-1 * ${spacings.s16})` } },
})
export const award = style({
  position: 'absolute',
  insetBlockEnd: `calc(-1 * ${spacings.s4})`,
  insetInlineEnd: `calc(-1 * ${spacings.s8})`,
  display: 'grid',
  placeItems: 'center',
  width: 36,
  height: 36,
  borderRadius: radii.full,
  background: 'var(--deep)',
  color: colors.neutral0,
  boxShadow: `0 0 0 ${borderWidths.fatter} var(--wash)`,
})

export const sign = style({ width: 56, height: 56, borderRadius: radii.md })
