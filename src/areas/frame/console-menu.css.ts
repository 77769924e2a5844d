import { globalStyle, style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'
import { ink } from './ink'

export const menu = style({
  vars: { '--edge': spacings.s12 },
  display: 'flex',
  flex: 1,
  minHeight: 0,
  flexDirection: 'column',
  padding: `0 ${spacings.s12} ${spacings.s12}`,
})

// The cross lies on the account's colour too.
globalStyle(`${menu} header button`, { color: ink('inherit') })
