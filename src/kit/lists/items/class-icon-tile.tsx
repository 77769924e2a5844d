import { Icon } from '~/kit/icons/icon'
import { usePicture } from '~/kit/media/use-picture'
import * as styles from './class-icon-tile.css'

interface Props {
  /** A picture that stands there instead of the icon. */
  url?: string | null
  name?: string
  /** The icon's class name, as the server sends it. */
  iconClass?: string
  iconColor?: string
  backgroundColor?: string
  noMargin?: boolean
}

/** The square in front of apps and places, whose picture is often only the class name of an icon. */
export function ClassIconTile({
  url,
  name = 'classIcon',
  iconClass = 'icon-playlist',
  iconColor,
  backgroundColor,
  noMargin = false,
}: Props) {
  const picture = usePicture(url)
  return (
    <span className={`${styles.frame} ${noMargin ? styles.withoutMargin : ''}`}>
      {picture.url ? (
        <img
          className={styles.picture}
          src={picture.url}
          onError={picture.onError}
          alt={name}
          loading={picture.loading}
        />
      ) : (
        <span className={styles.tile} style={{ background: backgroundColor, color: iconColor }}>
          <Icon path={iconClass} size={24} />
        </span>
      )}
    </span>
  )
}
