import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontFamilies, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const avatar = style({
  display: 'inline-grid',
  placeItems: 'center',
  flex: 'none',
  width: 'var(--size)',
  height: 'var(--size)',
  overflow: 'hidden',
  borderRadius: radii.full,
  background: colors.neutral200,
  color: colors.neutral700,
  fontFamily: fontFamilies.headlines,
  // 14 px in 40, 24 px in 80.
  fontSize: 'calc(var(--size) / 4 + 4px)',
  fontWeight: fontWeights.semibold,
  lineHeight: 1,
  textTransform: 'uppercase',
  userSelect: 'none',
  verticalAlign: 'middle',
})

export const picture = style({ width: '100%', height: '100%', objectFit: 'cover' })

/** A picture of letters and no text: nobody calls the button around it by them. */
export const initials = style({ '::before': { content: 'attr(data-letters)' } })

/** `--behind` is the colour on which the faces lie: white unless set. */
export const faces = style({ display: 'inline-flex', alignItems: 'center', maxWidth: '100%' })
export const spread = style({ flexWrap: 'wrap', gap: spacings.s8 })
export const overlapping = style({ flex: 'none' })

export const face = style({
  position: 'relative',
  display: 'grid',
  flex: 'none',
  borderRadius: radii.full,
  selectors: {
    [`${overlapping} > &`]: { boxShadow: `0 0 0 ${borderWidths.fat} var(--behind, ${colors.neutral0})` },
    [`${overlapping} > & + &`]: { marginInlineStart: `calc(-1 * ${spacings.s8})` },
  },
})

/** What can be tapped reaches beyond the face, up to what a finger needs. */
export const pressable = style({
  display: 'grid',
  borderRadius: radii.full,
  '::after': { content: '', position: 'absolute', inset: 'min(0px, (var(--size) - 44px) / 2)' },
})
