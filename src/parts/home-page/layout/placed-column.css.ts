import { style } from '@vanilla-extract/css'

/** As high as the highest beside it, so that its last widget can stay in sight. */
export const column = style({
  display: 'flex',
  flexDirection: 'column',
  gap: 'var(--home-gap)',
  minWidth: 0,
  selectors: {
    '&[hidden]': { display: 'none' },
    // What reaches beyond its column stops half way to the next.
    '&:not([data-alone])': { vars: { '--edge': 'calc(var(--home-gap) / 2)' } },
  },
})
