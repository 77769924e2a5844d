import { colord, extend } from 'colord'
import namesPlugin from 'colord/plugins/names'

extend([namesPlugin])

type DerivedColor = (fill: string | null | undefined) => string | null

/** For the outline of a place: a shade that stands out from its colour. A colour that shows what lies below makes its own. */
export const generateStrokeColorFromFill: DerivedColor = remember((fill) => {
  const color = colord(fill)
  if (color.alpha() < 1) return color.alpha(1).toRgbString()
  return (isLight(fill) ? color.darken(0.2) : color.lighten(0.2)).toRgbString()
})

/** Black or white, whichever can be seen on the colour. */
export const generateIconColorFromFill: DerivedColor = remember((fill) =>
  isLight(fill) ? 'rgb(0, 0, 0)' : 'rgb(255, 255, 255)',
)

/** For what covers the plan's picture: a colour that hides it would hide walls and doors. */
export const letShine: DerivedColor = remember((fill) => {
  const color = colord(fill)
  return color.alpha(Math.min(color.alpha(), 0.4)).toRgbString()
})

/** By how bright people see a colour, and not by how much white is in it. */
export function isLight(fill: string): boolean {
  const { r, g, b } = colord(fill).toRgb()
  return 299 * r + 587 * g + 114 * b >= 128_000
}

/** Plans have thousands of places and a handful of colours. */
function remember(derive: (fill: string) => string): DerivedColor {
  const known = new Map<string, string>()
  return (fill) => {
    if (!fill) return null
    const derived = known.get(fill) ?? derive(fill)
    known.set(fill, derived)
    return derived
  }
}
