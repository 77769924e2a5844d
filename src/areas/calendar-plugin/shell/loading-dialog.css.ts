import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const body = style({ display: 'grid', placeItems: 'center', paddingBlock: `${spacings.s16} ${spacings.s32}` })
