import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { createPortal } from 'react-dom'
import * as styles from './preview.css'

interface Props {
  title: string
  /** In pixels. What it holds goes by this width, as by that of a window. */
  width: number
  height: number
  /** With the page's own root, for its colours. */
  onReady(root: HTMLElement): void
  children: ReactNode
}

/** Draws into a window of its own, which has the looks of this one, but neither its width nor its colours. */
export function FramedPage({ title, width, height, onReady, children }: Props) {
  const [page, setPage] = useState<Document>()
  const tell = useEffectEvent((root: HTMLElement) => onReady(root))
  useEffect(() => {
    if (!page) return undefined
    const stop = shareStyles(page)
    tell(page.documentElement)
    return stop
  }, [page])
  return (
    <>
      {/* oxlint-disable-next-line react/iframe-missing-sandbox */}
      <iframe
        title={title}
        srcDoc="<!doctype html><html><head></head><body></body></html>"
        className={styles.frame}
        style={{ width, height }}
        // It is drawn from here, as the home page is; what comes from elsewhere has frames of its own in it.
        // Whoever clicks means the widget, and not a link in it.
        inert
        tabIndex={-1}
        onLoad={({ currentTarget }) => setPage(currentTarget.contentDocument ?? undefined)}
      />
      {page && createPortal(children, page.body)}
    </>
  )
}

/** Also those that come with the code of a widget later. Answers how to stop. */
function shareStyles(page: Document): () => void {
  const { lang, dir } = document.documentElement
  Object.assign(page.documentElement, { lang, dir })
  const take = (nodes: Iterable<Node>) => {
    for (const node of nodes) {
      if (node instanceof Element && node.matches('style, link[rel=stylesheet]')) page.head.append(node.cloneNode(true))
    }
  }
  take(document.head.childNodes)
  const observer = new MutationObserver((changes) => changes.forEach(({ addedNodes }) => take(addedNodes)))
  observer.observe(document.head, { childList: true })
  return () => observer.disconnect()
}
