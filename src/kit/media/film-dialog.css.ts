/*
 * A bar above a film that takes the height left over.
 */
import { style } from '@vanilla-extract/css'
import { spacings, fontWeights } from '~/kit/styles/tokens'
import { viewer } from './lightbox-viewer.css'

export const dialog = style([viewer])
export const top = style({
  display: 'flex',
  alignItems: 'center',
  flex: 'none',
  gap: spacings.s12,
  padding: spacings.s8,
})
/**
 * `minWidth: 0` lets a long header shrink instead of pushing the buttons out.
 */
export const header = style({ flex: 1, minWidth: 0, paddingInline: spacings.s12, fontWeight: fontWeights.bold })
export const film = style({ flex: 1, width: '100%', minHeight: 0 })
