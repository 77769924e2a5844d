import type { ManifestEntry } from '~/data/channels/channel-import'
import { translateChannelTypeLabel } from '~/data/channels/labels'
import { formatFileSize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './transfer.css'

/** What goes from one organisation to another, and how large it is. */
export const ExportedList = ({ entries }: { entries: readonly ManifestEntry[] }) => (
  <ul className={styles.entries}>
    {entries.map(({ id, name, type, contentCount, contentSize }) => (
      <li key={id} className={styles.entry}>
        <bdi className={styles.name}>{name}</bdi>
        <span className={styles.facts}>
          {[
            type === 'Group' ? t('CHANNELS.TYPES.GROUP', 'Channel Group') : translateChannelTypeLabel(type),
            contentCount ? t('CHANNELS.LABELS.CONTENTS', 'Contents: {{number}}', { number: contentCount }) : undefined,
            contentSize ? formatFileSize(contentSize) : undefined,
          ]
            .filter(Boolean)
            .join(' · ')}
        </span>
      </li>
    ))}
  </ul>
)
