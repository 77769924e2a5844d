import { createContainer, style, styleVariants } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Dashboards also stand in dialogs and beside other things, so their own width counts. */
const container = createContainer()
const hasTwoColumns = `${container} (min-width: 600px)`
const hasThreeColumns = `${container} (min-width: 900px)`

export const board = style({
  containerName: container,
  containerType: 'inline-size',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
})

export const summaries = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(9.375rem, 100%), 1fr))',
  gap: spacings.s12,
  '@container': {
    [hasTwoColumns]: { gridTemplateColumns: 'repeat(auto-fit, minmax(min(11.875rem, 100%), 1fr))', gap: spacings.s16 },
  },
})
export const summary = style({ display: 'grid' })

export const cards = style({
  display: 'grid',
  // Narrow cards fill the gaps that wide ones leave.
  gridAutoFlow: 'dense',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s12,
  '@container': {
    [hasTwoColumns]: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))', gap: spacings.s16 },
    [hasThreeColumns]: { gridTemplateColumns: 'repeat(3, minmax(0, 1fr))' },
  },
})

const column = style({ display: 'grid', minWidth: 0 })
export const width = styleVariants({
  'widget-col-1': [column],
  'widget-col-2': [column, { '@container': { [hasTwoColumns]: { gridColumn: 'span 2' } } }],
  'widget-col-full': [column, { gridColumn: '1 / -1' }],
})
