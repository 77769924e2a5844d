import type { Node } from 'prosemirror-model'
import type { NodeView, NodeViewConstructor } from 'prosemirror-view'
import { atomicOf, atomicType } from '../schema'
import { storedObject } from '../editor.css'

/** An atomic block on the page. React draws into its element. */
export interface BlockView {
  id: number
  element: HTMLElement
  block: Node
  isFocused: boolean
  /** Where the block stands; undefined once it is gone. */
  getPos(): number | undefined
}

/** The atomic blocks of an editor, for React to draw. Each keeps its element, and so what is typed in it, while it changes. */
export function createBlockViews(classOf: (block: Node) => string | undefined) {
  let views: readonly BlockView[] = []
  let lastId = 0
  const listeners = new Set<() => void>()
  const set = (next: readonly BlockView[]) => {
    views = next
    listeners.forEach((tell) => tell())
  }

  const nodeView: NodeViewConstructor = (node, _, getPos): NodeView => {
    const dom = document.createElement('div')
    const id = ++lastId
    const change = (changes: Partial<BlockView>) =>
      set(views.map((view) => (view.id === id ? { ...view, ...changes } : view)))
    const draw = (block: Node) => {
      const isSelected = dom.classList.contains(selected)
      dom.className = `${storedObject} ${classOf(block) ?? ''}`
      dom.classList.toggle(selected, isSelected)
    }
    draw(node)
    set([...views, { id, element: dom, block: node, isFocused: false, getPos }])
    return {
      dom,
      update(block) {
        const current = views.find((view) => view.id === id)?.block
        if (block.type !== atomicType || !current || !isSameObject(current, block)) return false
        if (block !== current) {
          draw(block)
          change({ block })
        }
        return true
      },
      selectNode() {
        dom.classList.add(selected)
        change({ isFocused: true })
      },
      deselectNode() {
        dom.classList.remove(selected)
        change({ isFocused: false })
      },
      // What happens in its fields and buttons is its own business. Only drags concern the text around it.
      stopEvent: (event) => !/^drag|^drop/.test(event.type) && isInControl(event.target, dom),
      ignoreMutation: () => true,
      destroy: () => set(views.filter((view) => view.id !== id)),
    }
  }
  return {
    nodeView,
    getViews: () => views,
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

const selected = 'ProseMirror-selectednode'

export type BlockViews = ReturnType<typeof createBlockViews>

const isSameObject = (one: Node, other: Node) =>
  one.attrs.key === other.attrs.key && atomicOf(one).entity.type === atomicOf(other).entity.type

const controls =
  '[draggable=true], input, textarea, select, button, a, summary, video, audio, iframe, [contenteditable=true], [tabindex]'

function isInControl(target: EventTarget | null, block: HTMLElement): boolean {
  const control = target instanceof Element && target.closest(controls)
  return Boolean(control) && control !== block && block.contains(control as Element)
}
