import { style } from '@vanilla-extract/css'
import { colors, mediaQueries } from '~/kit/styles/tokens'
import { postCover } from '../post-cover.css'

export const cover = style([
  postCover,
  {
    position: 'relative',
    height: 160,
    overflow: 'hidden',
    background: colors.neutral200,
    '@media': { [mediaQueries.tabletPortrait]: { height: 260 } },
  },
])
export const fill = style({ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' })
