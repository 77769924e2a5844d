import { style } from '@vanilla-extract/css'

export const field = style({ display: 'grid', minWidth: 0 })

const same = { gridArea: '1 / 1', maxHeight: 'min(15rem, 40dvh)' } as const

export const measure = style({
  ...same,
  display: 'block',
  visibility: 'hidden',
  overflow: 'hidden',
  whiteSpace: 'pre-wrap',
  overflowWrap: 'anywhere',
})
export const area = style({
  ...same,
  display: 'block',
  height: '100%',
  margin: 0,
  resize: 'none',
  overflowWrap: 'anywhere',
})
