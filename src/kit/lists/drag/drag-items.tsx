import { type Root, createRoot } from 'react-dom/client'
import { type MeasuredEdges, getElementsBoundary } from '~/platform/browser/boundaries'
import type { StandIn } from '~/kit/media/thumbnail'
import type { ListRecord } from '../store/list-record'
import { ClmDragBox } from './drag-box'
import * as styles from './drag-items.css'

export interface DragItem<Item extends ListRecord = ListRecord> {
  item: Item
  /** Shows the item on the page. Long lists draw only those in sight. */
  element?: HTMLElement
  /** To show under the pointer: a picture of it, or the sign of its kind if it has none that loads. */
  picture?: string | null
  kind?: StandIn
}

export interface DragOptions<Item extends ListRecord> {
  /** Whether the items may be dropped on what lies under the pointer. Without it they may be nowhere. */
  isValidDropTarget?: (element: Element | null, drag: Drag<Item>) => boolean
}

interface Drag<Item extends ListRecord> {
  items: readonly DragItem<Item>[]
  options: DragOptions<Item>
}

export interface DragResult<Item extends ListRecord> {
  /** What lay under the pointer last. */
  target: Element | null
  valid: boolean
  data: Drag<Item>
}

/** So far the pointer moves before a press becomes a drag. */
const threshold = 15
/** Milliseconds that the box takes to go back. */
const wayBack = 400

let endDragBefore = () => {}
let isDragging = false

/** Lets people carry items of a list to another element of the page. One drag at a time. */
export const dragItemsService = {
  /** Whether somebody carries something at the moment. */
  isDragging: (): boolean => isDragging,

  /**
   * Call it while the button is down. Resolves when the items are dropped where they may be, and else rejects with the
   * same record; without one when there is nothing to drag, or another drag begins.
   */
  startDrag<Item extends ListRecord>(
    items: readonly DragItem<Item>[] | null | undefined,
    options: DragOptions<Item> = {},
  ): Promise<DragResult<Item>> {
    endDragBefore()
    if (!items) return Promise.reject()
    return new Promise((resolve, reject) => {
      const data = { items, options }
      const boundary = getElementsBoundary(items.flatMap(({ element }) => element ?? []))
      let start: { x: number; y: number } | undefined
      let box: DragBox | undefined
      let target: Element | null = null
      let marked: Element | null = null
      let valid = false

      const move = ({ clientX: x, clientY: y }: MouseEvent) => {
        start ??= { x, y }
        if (!box) {
          if (Math.hypot(x - start.x, y - start.y) <= threshold) return
          box = showBox(items, boundary)
          isDragging = true
          return
        }
        aim(document.elementFromPoint(x, y))
        box.moveTo(x, y)
      }
      const aim = (above: Element | null) => {
        if (above === target) return
        marked?.classList.remove(...targetMarks)
        target = above
        // Where the pointer is over a name, its whole row lights up.
        marked = above?.closest('[data-item], [role=treeitem]') ?? above
        valid = options.isValidDropTarget?.(above, data) ?? false
        marked?.classList.add(valid ? validMark : invalidMark)
      }
      const end = () => {
        listeners.abort()
        isDragging = false
        endDragBefore = () => box?.remove()
        marked?.classList.remove(...targetMarks)
      }
      const drop = ({ clientX: x, clientY: y }: MouseEvent) => {
        if (box) {
          // The page may have been scrolled under a pointer that stood still.
          aim(document.elementFromPoint(x, y))
          ignoreClick()
        }
        end()
        if (valid) {
          box?.remove()
          resolve({ target, valid, data })
        } else {
          box?.goBack()
          reject({ target, valid, data })
        }
      }

      const listeners = new AbortController()
      const { signal } = listeners
      window.addEventListener('mousemove', move, { signal })
      window.addEventListener('mouseup', drop, { signal })
      // Neither text is selected on the way nor a picture dragged by the browser.
      for (const type of ['selectstart', 'dragstart']) window.addEventListener(type, prevent, { signal })
      endDragBefore = () => {
        end()
        box?.remove()
        reject()
      }
    })
  },
}

const validMark = 'clm-drag-box-valid-target'
const invalidMark = 'clm-drag-box-invalid-target'
const targetMarks = [validMark, invalidMark]
const sourceMark = 'clm-drag-box-item-source'

const prevent = (event: Event) => event.preventDefault()

/** Whoever drops something on the spot where it was didn't mean to open it. */
function ignoreClick(): void {
  const listeners = new AbortController()
  const stop = (event: Event) => event.stopPropagation()
  window.addEventListener('click', stop, { capture: true, signal: listeners.signal })
  setTimeout(() => listeners.abort())
}

type DragBox = ReturnType<typeof showBox>

/** Starts over the items, in their size, and takes its own at once. */
function showBox(items: readonly DragItem[], boundary: MeasuredEdges) {
  const box = document.createElement('div')
  box.className = styles.box
  const coverItems = () => {
    const { l, t, r, b } = boundary
    Object.assign(box.style, {
      left: `${l ?? 0}px`,
      top: `${t ?? 0}px`,
      width: `${(r ?? 0) - (l ?? 0)}px`,
      height: `${(b ?? 0) - (t ?? 0)}px`,
      opacity: '0.5',
    })
  }
  coverItems()
  document.body.append(box)
  const root: Root = createRoot(box)
  root.render(<ClmDragBox model={{ items }} />)
  items.forEach(({ element }) => element?.classList.add(sourceMark))
  setTimeout(() => Object.assign(box.style, { width: '', height: '', opacity: '' }))

  let timer: ReturnType<typeof setTimeout> | undefined
  const remove = () => {
    clearTimeout(timer)
    items.forEach(({ element }) => element?.classList.remove(sourceMark))
    root.unmount()
    box.remove()
  }
  return {
    moveTo: (x: number, y: number) => Object.assign(box.style, { left: `${x}px`, top: `${y}px` }),
    remove,
    goBack() {
      box.classList.add(styles.goingBack)
      coverItems()
      timer = setTimeout(remove, wayBack)
    },
  }
}
