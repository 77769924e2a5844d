import { type DragEvent, useState } from 'react'
import { readDroppedFiles } from '~/data/uploads/dropped-files'

/** Lets an element take files that people let go over it. Spread `dropProps` on it; with files over it, `isTarget` is true. */
export function useFileDrop(onFiles: (files: File[]) => void, disabled = false) {
  const [isTarget, setIsTarget] = useState(false)
  const allowDrop = (event: DragEvent) => {
    if (disabled || !event.dataTransfer.types.includes('Files')) return
    event.preventDefault()
    setIsTarget(true)
  }
  const leave = ({ currentTarget, relatedTarget }: DragEvent) => {
    // On the way from one of its parts to the next, the files are still over it.
    if (!(relatedTarget instanceof Node) || !currentTarget.contains(relatedTarget)) setIsTarget(false)
  }
  const drop = (event: DragEvent) => {
    setIsTarget(false)
    if (disabled || !event.dataTransfer.types.includes('Files')) return
    event.preventDefault()
    void readDroppedFiles(event.dataTransfer).then(onFiles)
  }
  return { isTarget, dropProps: { onDragEnter: allowDrop, onDragOver: allowDrop, onDragLeave: leave, onDrop: drop } }
}
