/** Where something stands beside its trigger, by the page's direction, since react-aria goes by the browser's language. */
export function placementOf(side: 'bottom' | 'top' | 'start' | 'end', align: 'start' | 'center' | 'end') {
  const isFromRight = document.dir === 'rtl'
  const physical = { start: isFromRight ? 'right' : 'left', end: isFromRight ? 'left' : 'right' } as const
  if (side === 'start' || side === 'end') return physical[side]
  return align === 'center' ? side : (`${side} ${physical[align]}` as const)
}
