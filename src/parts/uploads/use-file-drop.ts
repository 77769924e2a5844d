import { type DragEvent, useEffect, useState } from 'react'
import { readDroppedFiles } from '~/data/uploads/dropped-files'

/** Lets an element take files that people let go over it. Spread `dropProps` on it; with files over it, `isTarget` is true. */
export function useFileDrop(onFiles: (files: File[]) => void, disabled = false) {
  const [isTarget, setIsTarget] = useState(false)
  useEffect(keepPage, [])
  const allowDrop = (event: DragEvent) => {
    if (!event.dataTransfer.types.includes('Files')) return
    // Otherwise the browser would open the file in place of the page.
    event.preventDefault()
    // What lies around it may take files too.
    event.stopPropagation()
    if (disabled) event.dataTransfer.dropEffect = 'none'
    else setIsTarget(true)
  }
  const leave = ({ currentTarget, relatedTarget }: DragEvent) => {
    // On the way from one of its parts to the next, the files are still over it.
    if (!(relatedTarget instanceof Node) || !currentTarget.contains(relatedTarget)) setIsTarget(false)
  }
  const drop = (event: DragEvent) => {
    setIsTarget(false)
    if (!event.dataTransfer.types.includes('Files')) return
    event.preventDefault()
    event.stopPropagation()
    if (disabled) return
    void readDroppedFiles(event.dataTransfer).then(onFiles)
  }
  return { isTarget, dropProps: { onDragEnter: allowDrop, onDragOver: allowDrop, onDragLeave: leave, onDrop: drop } }
}

/** Whoever misses the element by a little would see the file in place of the page. Answers how to stop. */
function keepPage(): () => void {
  const refuse = (event: globalThis.DragEvent) => {
    if (event.defaultPrevented || !event.dataTransfer?.types.includes('Files')) return
    event.preventDefault()
    event.dataTransfer.dropEffect = 'none'
  }
  window.addEventListener('dragover', refuse)
  window.addEventListener('drop', refuse)
  return () => {
    window.removeEventListener('dragover', refuse)
    window.removeEventListener('drop', refuse)
  }
}
