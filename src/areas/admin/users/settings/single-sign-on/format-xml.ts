/** Begins a line with each element, two spaces further in than the one around it. One without contents closes itself. */
export function formatXml(xml: string): string {
  const lines: string[] = []
  let depth = 0
  /** What the last line ends with, as long as its element can still be closed there. */
  let end: 'start tag' | 'text' | undefined
  const begin = (token: string) => lines.push('  '.repeat(Math.max(depth, 0)) + token)
  const append = (write: (line: string) => string) => lines.push(write(lines.pop() ?? ''))

  for (const token of xml.match(tokens)?.map((text) => text.trim()) ?? []) {
    if (!token) continue
    if (token.startsWith('</')) {
      depth--
      if (end === 'start tag') append((line) => line.replace(/\s*>$/, '/>'))
      else if (end === 'text') append((line) => line + token)
      else begin(token)
      end = undefined
    } else if (/^<[^!?]/.test(token)) {
      begin(token)
      end = token.endsWith('/>') ? undefined : 'start tag'
      if (end) depth++
    } else if (end === 'start tag' && !token.startsWith('<')) {
      append((line) => line + token)
      end = 'text'
    } else {
      begin(token)
      end = undefined
    }
  }
  return lines.join('\n')
}

/** Comments and the like, tags, whose values may hold a ">", and what stands between them. */
const tokens = /<!--[^]*?-->|<!\[CDATA\[[^]*?\]\]>|<(?:"[^"]*"|'[^']*'|[^'">])+>|[^<]+/g
