/** The looks of words inside an element: those around it, with what its tag and its own style add or take away. */
export function findLooks(element: Element, around: ReadonlySet<string>): ReadonlySet<string> {
  const looks = new Set(around)
  const classes = element.getAttribute('class') ?? ''
  if (classes.includes('Accent')) looks.add('BOLD')
  if (classes.includes('Emphasis')) looks.add('ITALIC')
  const ofTag = tagStyles[element.localName]
  if (ofTag) looks.add(ofTag)
  if (!(element instanceof HTMLElement)) return looks

  const { fontWeight, fontStyle, textDecoration, textDecorationLine, fontFamily } = element.style
  const line = textDecoration || textDecorationLine
  if (/^(bold|bolder|[5-9]00)$/.test(fontWeight)) looks.add('BOLD')
  // Some documents come wrapped in a <b> that isn't bold.
  if (/^(normal|light|lighter|[1-4]00)$/.test(fontWeight)) looks.delete('BOLD')
  if (fontStyle === 'italic') looks.add('ITALIC')
  if (fontStyle === 'normal') looks.delete('ITALIC')
  if (line.includes('underline')) looks.add('UNDERLINE')
  if (line.startsWith('none')) {
    looks.delete('UNDERLINE')
    looks.delete('STRIKETHROUGH')
  }
  if (fontFamily.includes('monospace')) looks.add('CODE')
  return looks
}

const tagStyles: Readonly<Record<string, string>> = {
  b: 'BOLD',
  strong: 'BOLD',
  em: 'ITALIC',
  i: 'ITALIC',
  address: 'ITALIC',
  cite: 'ITALIC',
  u: 'UNDERLINE',
  ins: 'UNDERLINE',
}
