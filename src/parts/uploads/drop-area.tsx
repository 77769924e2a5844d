import { type DragEvent, type ReactNode, useState } from 'react'
import { readDroppedFiles } from '~/data/uploads/dropped-files'
import * as styles from './drop-area.css'

interface Props {
  onFiles: (files: File[]) => void
  disabled?: boolean
  isInvalid?: boolean
  children: ReactNode
}

/** Takes files that people let go over it. What it holds should offer another way to choose them. */
export function DropArea({ onFiles, disabled = false, isInvalid = false, children }: Props) {
  const [isTarget, setIsTarget] = useState(false)
  const allowDrop = (event: DragEvent) => {
    if (disabled || !event.dataTransfer.types.includes('Files')) return
    event.preventDefault()
    setIsTarget(true)
  }
  return (
    <div
      className={styles.area}
      data-drop-target={isTarget || undefined}
      data-invalid={isInvalid || undefined}
      onDragEnter={allowDrop}
      onDragOver={allowDrop}
      onDragLeave={() => setIsTarget(false)}
      onDrop={(event) => {
        setIsTarget(false)
        if (disabled) return
        event.preventDefault()
        void readDroppedFiles(event.dataTransfer).then(onFiles)
      }}
    >
      {children}
    </div>
  )
}
