import type { ReactNode } from 'react'
import { deviceTemplateHelper } from '~/data/playlists/device-template-helper'
import type { DeviceTemplate, FullZone } from '~/data/playlists/device-template'
import * as styles from './template-drawing.css'

type Drawn = Pick<DeviceTemplate, 'zones' | 'layouts'>

interface Props {
  template: Drawn
  /** What stands in a zone: its picture, or the button that leads to it. Without it, zones are only coloured. */
  renderZone?: (zone: FullZone) => ReactNode
  /** As large as a face in a list. */
  isThumbnail?: boolean
  className?: string
}

/** A display with its zones, true to scale and as wide as there is room. Zones that nobody can fill aren't in it. */
export function TemplateDrawing({ template, renderZone, isThumbnail = false, className = '' }: Props) {
  const target = targetOf(template)
  const { width = 16, height = 9 } = target ?? {}
  const percent = (length: number | undefined, whole: number) => `${((length ?? 0) / whole) * 100}%`
  return (
    <div
      className={`${isThumbnail ? styles.thumbnail : styles.display} ${className}`}
      style={{ aspectRatio: `${width} / ${height}`, ...(isThumbnail && thumbnailSize(width / height)) }}
      aria-hidden={renderZone ? undefined : true}
    >
      {getDrawnZones(template).map((zone) => (
        <div
          key={zone.zoneId}
          className={`${styles.zone} ${styles.kinds[zone.type] ?? ''}`}
          style={{
            // A display isn't mirrored where people read from right to left.
            left: percent(zone.xPosition, width),
            top: percent(zone.yPosition, height),
            width: percent(zone.width, width),
            height: percent(zone.height, height),
            zIndex: zone.zIndex,
          }}
        >
          {renderZone?.(zone)}
        </div>
      ))}
    </div>
  )
}

/** All take the same room, also tall ones. */
function thumbnailSize(ratio: number) {
  const width = Math.min(48, 36 * ratio)
  return { width, marginInline: (48 - width) / 2 }
}

const targetOf = ({ layouts }: Drawn) => deviceTemplateHelper.getLayoutTarget(deviceTemplateHelper.getLayout(layouts))

/** The zones that people can fill, with their places in the drawing. */
export function getDrawnZones(template: Drawn): FullZone[] {
  const placements = targetOf(template)?.zones
  return template.zones
    .filter(({ locked }) => !locked)
    .map((zone) => ({ ...deviceTemplateHelper.findZonesByZoneId(placements, zone.zoneId), ...zone }))
}
