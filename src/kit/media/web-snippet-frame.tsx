import { type ComponentPropsWithRef, useMemo } from 'react'
import { AuthoredFrame } from './authored-frame'

interface Props extends Pick<ComponentPropsWithRef<'iframe'>, 'className' | 'style' | 'onLoad' | 'ref'> {
  /** A whole page, or a piece of one. */
  snippet: string
  title: string
}

/** A page that somebody has written, from edge to edge. Its scripts run, and reach nothing of the person who looks at it. */
export function BrowseWebSnippetFrame({ snippet, style, ...frame }: Props) {
  const page = useMemo(() => withoutMargins(snippet), [snippet])
  return <AuthoredFrame {...frame} html={page} style={{ border: 0, ...style }} />
}

function withoutMargins(snippet: string): string {
  if (!snippet) return ''
  // Nothing in such a document runs or is loaded.
  const page = new DOMParser().parseFromString(snippet, 'text/html')
  page.body.style.margin = '0'
  page.body.style.padding = '0'
  return `<!doctype html>${page.documentElement.outerHTML}`
}
