import type { ReactNode } from 'react'
import type { EntityData } from '~/platform/texts/rich-text'
import * as styles from './viewer.css'

interface Props extends Pick<EntityData, 'alignment' | 'caption'> {
  children: ReactNode
}

/** Where a picture, film or table stands in the text, with the line below it. On a phone all are as wide as the text. */
export const MediaBlockFrame = ({ alignment, caption, children }: Props) => (
  <figure className={styles.frame[alignment && alignment in styles.frame ? alignment : 'center']}>
    {children}
    {caption && (
      <figcaption className={styles.caption} dir="auto">
        {caption}
      </figcaption>
    )}
  </figure>
)
