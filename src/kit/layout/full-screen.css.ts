import { style } from '@vanilla-extract/css'
import { layerLevel } from '~/kit/overlays/dialog-host.css'
import { colors } from '~/kit/styles/tokens'

/** Also takes back what browsers give to popovers. */
export const covering = style({
  position: 'fixed',
  inset: 0,
  zIndex: layerLevel + 1,
  boxSizing: 'border-box',
  width: '100%',
  height: '100%',
  maxWidth: 'none',
  maxHeight: 'none',
  margin: 0,
  padding: 0,
  border: 0,
  color: 'inherit',
  background: colors.neutral900,
})
