import { style } from '@vanilla-extract/css'
import { wrappingRow } from '~/kit/styles/arranging.css'

/** To the place, and into it. */
export const ways = style([wrappingRow, { justifyContent: 'center', ':empty': { display: 'none' } }])
