import { globalStyle, style } from '@vanilla-extract/css'

/** Holds the page's placeholder, and the page, which is put together behind it. */
export const place = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', alignItems: 'start' })
globalStyle(`${place} > *`, { gridArea: '1 / 1' })
globalStyle(`${place} > [inert]`, { visibility: 'hidden' })
