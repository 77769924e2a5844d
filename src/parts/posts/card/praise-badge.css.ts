import { style } from '@vanilla-extract/css'
import { tinted } from '~/kit/styles/surfaces.css'
import { colors } from '~/kit/styles/tokens'

export const badge = style([
  tinted,
  { position: 'relative', display: 'inline-grid', placeItems: 'center', flex: 'none', color: colors.neutral0 },
])
/** Cut from paper: the rim is a little darker than the sheet on it. */
export const rosette = style({ gridArea: '1 / 1', color: 'var(--deep)' })
export const sheet = style({ gridArea: '1 / 1', color: `var(--tint, ${colors.brand1})`, opacity: 0.35, scale: '0.8' })
export const sign = style({ gridArea: '1 / 1', zIndex: 1 })
