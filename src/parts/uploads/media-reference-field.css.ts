import { globalStyle, style } from '@vanilla-extract/css'

export const wholePictures = style({})
globalStyle(`${wholePictures} li img`, { width: 'auto', maxWidth: 160, objectFit: 'contain', background: 'none' })
