import { encodeQR } from 'qr'

/** So many squares of ground around it, since phones don't find a code without. */
const border = 4

/** Dark squares beside each other. */
interface Bar {
  x: number
  y: number
  width: number
}

/** What a code for cameras consists of. `side` counts its squares, with the border. */
export function encodeCode(text: string): { side: number; bars: Bar[] } {
  const rows = encodeQR(text, 'raw', { ecc: 'medium', border })
  const bars = rows.flatMap((row, y) =>
    row.flatMap((isDark, x) => {
      if (!isDark || row[x - 1]) return []
      const end = row.indexOf(false, x)
      return { x, y, width: (end < 0 ? row.length : end) - x }
    }),
  )
  return { side: rows.length, bars }
}
