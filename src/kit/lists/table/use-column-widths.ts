import { type KeyboardEvent, type MouseEvent, useState } from 'react'
import { keyNames } from '~/kit/layout/key-names'

const narrowest = 64
const keyStep = 16

/** Widths that people have given to columns, by name. */
export function useColumnWidths() {
  const [widths, setWidths] = useState<Record<string, number>>({})

  const resize = (name: string, header: Element, by: number) => {
    const width = Math.max(narrowest, Math.round(header.getBoundingClientRect().width + by))
    setWidths((before) => ({ ...before, [name]: width }))
  }

  return {
    widths,

    follow(name: string, event: MouseEvent) {
      const header = event.currentTarget.closest('th')
      if (!header) return
      event.preventDefault()
      let last = event.clientX
      const move = ({ clientX }: globalThis.MouseEvent) => {
        resize(name, header, (clientX - last) * directionOf(header))
        last = clientX
      }
      const stop = () => {
        window.removeEventListener('mousemove', move)
        window.removeEventListener('mouseup', stop)
      }
      window.addEventListener('mousemove', move)
      window.addEventListener('mouseup', stop)
    },

    step(name: string, event: KeyboardEvent) {
      const header = event.currentTarget.closest('th')
      const isArrow = event.code === keyNames.left || event.code === keyNames.right
      if (!header || !isArrow) return
      event.preventDefault()
      event.stopPropagation()
      resize(name, header, (event.code === keyNames.right ? keyStep : -keyStep) * directionOf(header))
    },
  }
}

const directionOf = (element: Element) => (getComputedStyle(element).direction === 'rtl' ? -1 : 1)
