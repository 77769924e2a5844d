import { type CSSProperties, type ReactNode, useState } from 'react'
import { convertToObjectFit } from '~/data/library/editing/preview-menus'
import { useSize } from '~/kit/layout/use-size'
import { calculatePreviewDimensions, type SizeChoice } from './preview-size'
import * as styles from './preview-toolbar.css'

interface StageProps extends SizeChoice {
  /** How a picture or film lies in its frame. */
  aspectRatio: string
  children: ReactNode
}

/** The room in which a preview stands, as high as the preview needs. */
export function PreviewStage({ aspectRatio, children, ...choice }: StageProps) {
  const { ref, size } = useSize()
  const [area, setArea] = useState(size)
  // A preview on a tab that isn't open has no size, and keeps its last one.
  if (size !== area && size.width > 0) setArea(size)
  const { frame, height, scale } = calculatePreviewDimensions(choice, area)
  const style: CSSProperties = {
    ...frame,
    '--scale': scale,
    objectFit: convertToObjectFit(aspectRatio) || undefined,
  }
  return (
    <div className={styles.stage}>
      <div ref={ref} className={styles.room} />
      <div className={styles.place} style={{ height }}>
        <div className={styles.frame} style={style}>
          {children}
        </div>
      </div>
    </div>
  )
}
