import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontWeights } from '~/kit/styles/tokens'

/** Millimetres of the paper. In the preview, the sheet is as wide as there is room. */
const mm = (length: number | string) => `calc(var(--mm) * ${length})`

export const preview = style({ containerType: 'inline-size', background: 'white', color: 'black' })

export const sheet = style({
  vars: { '--mm': '1mm' },
  display: 'grid',
  width: mm('var(--width)'),
  height: mm('var(--height)'),
  gridTemplateColumns: 'repeat(var(--columns), minmax(0, 1fr))',
  gridTemplateRows: 'repeat(var(--rows), minmax(0, 1fr))',
  overflow: 'hidden',
  breakInside: 'avoid',
  selectors: {
    '& + &': { breakBefore: 'page' },
    [`${preview} &`]: { vars: { '--mm': 'calc(100cqi / var(--width))' } },
  },
})

/** Its edge shows where to cut. */
export const label = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: mm(1),
  padding: mm(2),
  overflow: 'hidden',
  outline: `${borderWidths.default} solid ${colors.neutral300}`,
  fontSize: mm('var(--text)'),
  lineHeight: 1.2,
})
export const codeAlone = style([label, { flexDirection: 'column', textAlign: 'center' }])

export const code = style({ flex: 'none', width: mm('var(--code)'), height: mm('var(--code)') })

export const words = style({ display: 'grid', gap: mm(2), minWidth: 0, maxWidth: '100%', overflow: 'hidden' })
export const besideCode = style([words, { flex: 1, paddingInlineEnd: mm(2) }])
export const logo = style({ maxWidth: '100%', maxHeight: mm('calc(var(--text) * 3)'), objectFit: 'contain' })
export const callToAction = style({
  fontSize: '1.2em',
  fontWeight: fontWeights.bold,
  overflowWrap: 'anywhere',
  whiteSpace: 'pre-line',
})
const line = { overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap' } as const
export const name = style({ ...line, fontWeight: fontWeights.bold })
export const site = style({ ...line, fontSize: '0.75em' })
