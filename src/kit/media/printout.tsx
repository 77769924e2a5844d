import type { ReactNode, Ref } from 'react'
import { createPortal } from 'react-dom'
import { printout } from './printout.css'

interface Props {
  ref: Ref<HTMLDivElement>
  children: ReactNode
}

/**
 * What goes on paper in place of the page. The screen doesn't show it; `printElement` takes its element:
 *
 *     <Printout ref={paper}>…</Printout>
 *     await printElement(paper.current)
 */
export const Printout = ({ ref, children }: Props) =>
  createPortal(
    <div ref={ref} className={printout}>
      {children}
    </div>,
    document.body,
  )
