import type { ReactNode } from 'react'
import type { IconShape } from '~/kit/icons/icon'
import { PictureFrame } from '~/kit/media/picture-frame'
import type { StandIn } from '~/kit/media/thumbnail'
import { readableName } from '~/platform/texts/names'
import * as styles from './record-card.css'

interface Props {
  kind: StandIn
  /** In place of the sign of its kind. */
  icon?: IconShape
  imageSrc?: string | null
  /** The record's colour, for when there is no picture. */
  tint?: string
  name: string
  note?: ReactNode
  /** The picture is that of a display, and shows whole. */
  isWide?: boolean
  /** The display is off: its last picture is grey. */
  isOff?: boolean
}

/** A record in a grid, by its picture: <RecordCard kind="channel" imageSrc={…} name={channel.name} note="Playlist" /> */
export const RecordCard = ({ kind, icon, imageSrc, tint, name, note, isWide = false, isOff = false }: Props) => (
  <div className={styles.card} style={{ '--tint': tint }}>
    <PictureFrame
      imageSrc={imageSrc}
      kind={kind}
      icon={icon}
      className={`${isWide ? styles.widePicture : styles.picture} ${isOff ? styles.off : ''}`}
    />
    <div className={styles.words}>
      <bdi className={styles.name}>{readableName(name)}</bdi>
      {note && <span className={styles.note}>{note}</span>}
    </div>
  </div>
)
