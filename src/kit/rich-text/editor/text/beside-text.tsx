import type { EditorView } from 'prosemirror-view'
import { type HTMLAttributes, type Ref, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { useEditor } from '../editor-context'
import type { TextRange } from '../tracked-ranges'
import * as styles from './tools.css'

interface Props extends TextRange, HTMLAttributes<HTMLDivElement> {
  /** Where it stands as long as there is room. */
  side: 'above' | 'below'
  ref?: Ref<HTMLDivElement>
}

/** Lies beside some words, above everything else on the page. The text keeps the focus when something in it is pressed. */
export function BesideText({ from, to, side, className = '', ref, ...attributes }: Props) {
  const { getEditorRef } = useEditor()
  const panel = useRef<HTMLDivElement>(null)
  useImperativeHandle(ref, () => panel.current as HTMLDivElement, [])

  const place = useEffectEvent(() => {
    const view = getEditorRef()
    if (view && panel.current) moveBeside(view, { from, to }, panel.current, side)
  })
  useLayoutEffect(() => {
    // Lifts it over what would cut it off. Older browsers can't.
    if (panel.current && 'showPopover' in panel.current) {
      panel.current.popover = 'manual'
      panel.current.showPopover()
    }
    const listening = new AbortController()
    const options = { capture: true, signal: listening.signal }
    window.addEventListener('scroll', place, options)
    window.addEventListener('resize', place, options)
    window.visualViewport?.addEventListener('resize', place, options)
    return () => listening.abort()
  }, [])
  useLayoutEffect(() => place())

  return (
    <div
      {...attributes}
      ref={panel}
      className={`${styles.besideText} ${className}`}
      onMouseDown={(event) => {
        if (!(event.target instanceof HTMLInputElement)) event.preventDefault()
      }}
    />
  )
}

const gap = 8

function moveBeside(view: EditorView, { from, to }: TextRange, panel: HTMLElement, side: 'above' | 'below'): void {
  const [start, end] = [view.coordsAtPos(from), view.coordsAtPos(to, -1)]
  const { clientWidth, clientHeight } = document.documentElement
  const { width, height } = panel.getBoundingClientRect()
  // A phone's keyboard covers the rest.
  const { offsetTop = 0, height: seenHeight = clientHeight } = window.visualViewport ?? {}
  const roomAbove = start.top - offsetTop - 2 * gap
  const roomBelow = offsetTop + seenHeight - end.bottom - 2 * gap
  const wanted = Math.max(height, side === 'below' ? 240 : 0)
  const isAbove =
    side === 'above' ? roomAbove >= wanted || roomAbove > roomBelow : roomBelow < wanted && roomAbove > roomBelow

  // What grows, grows away from the words.
  panel.style.top = isAbove ? 'auto' : `${end.bottom + gap}px`
  panel.style.bottom = isAbove ? `${clientHeight - start.top + gap}px` : 'auto'
  panel.style.setProperty('--room', `${Math.max(isAbove ? roomAbove : roomBelow, 120)}px`)

  const isFromRight = getComputedStyle(panel).direction === 'rtl'
  const isOneLine = Math.abs(start.top - end.top) < 4
  const middle = (isOneLine ? start.left + end.right : 2 * start.left + width) / 2
  const left = side === 'above' ? middle - width / 2 : isFromRight ? start.right - width : start.left
  panel.style.left = `${Math.max(gap, Math.min(left, clientWidth - width - gap))}px`
}
