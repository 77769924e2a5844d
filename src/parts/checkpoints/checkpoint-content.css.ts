import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii } from '~/kit/styles/tokens'

/** Forms scroll in themselves. */
export const page = style({
  display: 'block',
  width: '100%',
  height: 'min(28rem, 50dvh)',
  border: `${borderWidths.default} solid ${colors.neutral200}`,
  borderRadius: radii.md,
  background: colors.neutral0,
})

export const picture = style({ display: 'block', width: '100%', height: 'auto', borderRadius: radii.md })

/** The organisation's own colour or picture above what it asks. */
export const banner = style({
  display: 'block',
  width: '100%',
  height: 96,
  objectFit: 'cover',
  borderRadius: radii.md,
})
