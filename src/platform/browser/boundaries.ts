/** Left, top, right and bottom edge in pixels of the window; null when nothing was measured. */
export interface MeasuredEdges {
  l: number | null
  t: number | null
  r: number | null
  b: number | null
}

/** The smallest box around several elements. Of a selector the first match counts. */
export function getElementsBoundary(items: readonly (Element | string)[] | null | undefined): MeasuredEdges {
  const elements = (items ?? []).map((item) => (typeof item === 'string' ? document.querySelector(item) : item))
  const boxes = elements.flatMap((element) => element?.getBoundingClientRect() ?? [])
  if (boxes.length === 0) return { l: null, t: null, r: null, b: null }
  return {
    l: Math.min(...boxes.map(({ left }) => left)),
    t: Math.min(...boxes.map(({ top }) => top)),
    r: Math.max(...boxes.map(({ right }) => right)),
    b: Math.max(...boxes.map(({ bottom }) => bottom)),
  }
}
