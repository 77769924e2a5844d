import type { Folder } from '~/data/library/library'
import { Thumbnail } from '~/kit/media/thumbnail'
import { readableName } from '~/platform/texts/names'
import * as styles from './folder-card.css'

export const FolderCard = ({ item }: { item: Folder }) => (
  <div className={styles.card}>
    <Thumbnail kind="folder" size={36} className={styles.sign} />
    <bdi className={styles.name}>{readableName(item.name)}</bdi>
  </div>
)
