import type { IconShape } from '~/kit/icons/icon'
import * as styles from './picture-frame.css'
import { type StandIn, Thumbnail } from './thumbnail'
import { usePicture } from './use-picture'

interface Props {
  imageSrc?: string | null
  /** Whose sign stands there without a picture. Its ground has the colour of the `tinted` card around it. */
  kind: StandIn
  /** In place of that sign, in the same colour. */
  icon?: IconShape
  className?: string
}

/** The wide picture at the top of a card. */
export function PictureFrame({ imageSrc, kind, icon, className = '' }: Props) {
  const picture = usePicture(imageSrc)
  return (
    <div className={`${styles.frame} ${className}`}>
      {picture.url ? (
        <img
          className={styles.picture}
          src={picture.url}
          onError={picture.onError}
          loading={picture.loading}
          alt=""
          draggable={false}
        />
      ) : (
        <Thumbnail kind={kind} iconPath={icon} size={64} />
      )}
    </div>
  )
}
