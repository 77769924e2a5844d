import { style } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const atStart = style({ justifySelf: 'start' })

/** Begins where its own script does. */
export const article = style({ textAlign: 'start' })

export const page = style({
  width: '100%',
  height: '24dvh',
  borderRadius: radii.lg,
  border: `${borderWidths.default} solid ${colors.neutral300}`,
  background: colors.neutral0,
  '@media': { [mediaQueries.tabletLandscape]: { height: 'min(420px, 40dvh)' } },
})

/** Without its width, what has none of its own would vanish between the margins. */
export const whole = style({ width: '100%', marginInline: 'auto' })

export const pair = style({ display: 'grid', gridTemplateColumns: '1fr 1fr', gap: spacings.s16 })

/** Chequers show through where the picture is clear. */
export const pictureFrame = style({
  display: 'grid',
  placeItems: 'center',
  minHeight: 160,
  padding: spacings.s12,
  borderRadius: radii.lg,
  background: `repeating-conic-gradient(${colors.neutral200} 0 25%, ${colors.neutral100} 0 50%) 0 0 / 16px 16px`,
})
export const picture = style({
  maxWidth: '100%',
  maxHeight: 'min(50dvh, var(--preview-room, 50dvh))',
  height: 'auto',
  objectFit: 'contain',
})
