import { ImageIcon, ListVideo, type LucideIcon, Type } from 'lucide-react'
import type { DeviceTemplate, FullZone } from '~/data/playlists/device-template'
import { Icon } from '~/kit/icons/icon'
import { t } from '~/platform/texts/texts'
import { getDrawnZones, TemplateDrawing } from './template-drawing'
import * as styles from './template-preview.css'

/** A template as displays will show it. On a phone a ticker is as high as a finger is wide, so all zones are named below. */
export const TemplatePreview = ({ template }: { template: Pick<DeviceTemplate, 'zones' | 'layouts'> }) => (
  <div className={styles.preview}>
    <TemplateDrawing template={template} />
    <ul className={styles.zones}>
      {getDrawnZones(template).map((zone) => (
        <li key={zone.zoneId} className={styles.zone}>
          <ZoneSign zone={zone} />
          <span className={styles.name}>{zone.displayName || zone.name}</span>
          {zone.width !== undefined && <span className={styles.size}>{`${zone.width} × ${zone.height}`}</span>}
        </li>
      ))}
    </ul>
  </div>
)

/** Tells a picture, a list and a ticker apart. */
export function ZoneSign({ zone: { type } }: { zone: Pick<FullZone, 'type'> }) {
  const { icon, label } = signs[type] ?? signs.playlist
  return <Icon path={icon} className={styles.sign} role="img" aria-label={label()} />
}

const signs: Record<FullZone['type'], { icon: LucideIcon; label: () => string }> = {
  content: { icon: ImageIcon, label: () => t('PLAYLISTS.ZONE_TYPES.CONTENT', 'Shows one content') },
  playlist: { icon: ListVideo, label: () => t('PLAYLISTS.ZONE_TYPES.PLAYLIST', 'Plays a list') },
  ticker: { icon: Type, label: () => t('PLAYLISTS.ZONE_TYPES.TICKER', 'Shows texts') },
}
