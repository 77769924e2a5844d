import { type ReactNode, useMemo } from 'react'
import { type InlineNode, parseInlineMarkup } from '~/platform/texts/markup'
import { bold } from '~/kit/styles/text.css'
import { link } from './inline-markup.css'

/** A message with the little markup that toasts, confirmations and menu labels may hold: b, i, br, a. */
export function InlineMarkup({ text }: { text: string }) {
  const nodes = useMemo(() => parseInlineMarkup(text), [text])
  return <>{draw(nodes)}</>
}

const draw = (nodes: InlineNode[]): ReactNode => nodes.map((node, index) => drawNode(node, index))

function drawNode(node: InlineNode, key: number): ReactNode {
  if (typeof node === 'string') return node
  if (node.tag === 'br') return <br key={key} />
  const children = draw(node.children)
  if (node.tag !== 'a') {
    return (
      <node.tag key={key} className={node.tag === 'b' ? bold : undefined}>
        {children}
      </node.tag>
    )
  }
  const leavesThePage = /^https?:/.test(node.href) && !node.href.startsWith(`${location.origin}/`)
  return (
    <a key={key} href={node.href} className={link} {...(leavesThePage && { target: '_blank', rel: 'noreferrer' })}>
      {children}
    </a>
  )
}
