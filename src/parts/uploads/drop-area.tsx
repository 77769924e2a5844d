import type { ReactNode } from 'react'
import * as styles from '~/kit/fields/drop-area.css'
import { useFileDrop } from './use-file-drop'

interface Props {
  onFiles: (files: File[]) => void
  disabled?: boolean
  isInvalid?: boolean
  children: ReactNode
}

/** Takes files that people let go over it. What it holds should offer another way to choose them. */
export function DropArea({ onFiles, disabled, isInvalid = false, children }: Props) {
  const { isTarget, dropProps } = useFileDrop(onFiles, disabled)
  return (
    <div
      className={styles.area}
      data-drop-target={isTarget || undefined}
      data-invalid={isInvalid || undefined}
      {...dropProps}
    >
      {children}
    </div>
  )
}
