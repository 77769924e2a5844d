import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Goes by its own width, since the editor shows it as small as a phone. */
export const layout = style({
  vars: { '--home-gap': spacings.s24 },
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: 'var(--home-gap)',
  selectors: {
    '&[data-phone]': { vars: { '--home-gap': spacings.s16 } },
    // Lines and buttons don't get longer than people like them.
    '&[data-alone]': { gridTemplateColumns: 'minmax(0, 60rem)', justifyContent: 'center' },
  },
})

/** The tabs stand above the column that they change; the others reach up beside them. */
export const columns = style({ display: 'grid', gridTemplateRows: 'auto 1fr', gap: 'var(--home-gap)' })
export const tabs = style({ gridRow: 1, minWidth: 0 })
