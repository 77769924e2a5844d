import { style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { listResetCss } from '~/kit/styles/mixins'
import { spacings } from '~/kit/styles/tokens'

export const tags = style([scrollSideways, { listStyle: listResetCss().listStyle, marginBlockEnd: spacings.s8 }])
