import { Upload } from 'lucide-react'
import { Icon } from '~/kit/icons/icon'
import { PictureFrame } from '~/kit/media/picture-frame'
import type { BeginningCard } from './beginnings'
import * as styles from './beginning-tile.css'

/** A template by its picture, or another way to begin by its sign. */
export function BeginningTile({ item: { name, note, picture, sign, beginning } }: { item: BeginningCard }) {
  const isTemplate = !('_type' in beginning)
  return (
    <div className={styles.tile}>
      {isTemplate ? (
        <PictureFrame imageSrc={picture} kind="page" className={styles.picture} />
      ) : (
        <span className={styles.ground}>
          {sign ? <img src={sign} alt="" width={48} height={48} draggable={false} /> : <Icon path={Upload} size={32} />}
        </span>
      )}
      <span className={styles.words}>
        <bdi className={styles.name}>{name}</bdi>
        {note && <span className={styles.note}>{note}</span>}
      </span>
    </div>
  )
}
