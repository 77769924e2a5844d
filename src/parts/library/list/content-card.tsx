import { Play, TriangleAlert, Volume2 } from 'lucide-react'
import type { Content } from '~/data/library/content'
import { contentHelper } from '~/data/library/content-helper'
import { translateContentType } from '~/data/library/labels'
import { Icon } from '~/kit/icons/icon'
import { usePictureTurn } from '~/kit/media/picture-turn'
import { usePicture } from '~/kit/media/use-picture'
import { kindNameOf, lookOf } from '../content-kinds'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { readableName } from '~/platform/texts/names'
import { formatFileSize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './content-card.css'

/** A content by its picture, as high as the list wants it. */
export function ContentCard({ item }: { item: Content }) {
  const { id, name, size, updatedAt } = item
  const isTurn = usePictureTurn()
  const picture = usePicture(isTurn ? imagePreview(id, RAZEnums.ImageProfile.Low, updatedAt) : undefined)
  const length = lengthOf(item)
  const warning = warningOf(item)
  const isSound = translateContentType(item.type).stringValue === 'audio'
  return (
    <div className={styles.card}>
      <div className={styles.frame} title={describe(item)}>
        {picture.url && (
          <img
            className={styles.picture}
            src={picture.url}
            onError={picture.onError}
            decoding="async"
            alt=""
            draggable={false}
          />
        )}
        {isTurn && !picture.url && (
          <img className={styles.sign} src={`images/stand-ins/${lookOf(item).standIn}.svg`} alt="" draggable={false} />
        )}
        {length && (
          <span className={styles.badge}>
            <Icon path={isSound ? Volume2 : Play} size={14} />
            {length}
          </span>
        )}
        {warning && (
          <span className={styles.warning}>
            <Icon path={TriangleAlert} size={14} />
            <span className={styles.warningWords}>{warning}</span>
          </span>
        )}
      </div>
      <div className={styles.words}>
        <bdi className={styles.name}>{readableName(name)}</bdi>
        <span className={styles.note}>
          <span className={styles.kind}>{kindNameOf(item)}</span>
          {size ? <span className={styles.size}>{` · ${formatFileSize(size)}`}</span> : null}
        </span>
      </div>
    </div>
  )
}

/** "1:12". Nothing for what has no length of its own. */
function lengthOf({ nativeDuration = 0 }: Content): string | undefined {
  const seconds = Math.floor(nativeDuration / 1000)
  return seconds > 0 ? `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}` : undefined
}

function warningOf({ expiryDate, width = 0, height = 0 }: Content): string | undefined {
  if (expiryDate && Date.parse(expiryDate) < Date.now()) return t('LIBRARY.LABELS.EXPIRED', 'Expired')
  return width >= 5300 && height >= 4000 ? '4K' : undefined
}

/** What a mouse that rests on the picture learns. */
function describe(item: Content): string {
  const { type, width = 0, height = 0, createdBy } = item
  const details = contentHelper.getCodecInfo({ ...item, originalType: type })
  const isLarge = width >= 1920 && height >= 1080
  return [
    ...Object.values(details).map(({ key, value }) => `${key}: ${value}`),
    createdBy,
    width >= 5300 && height >= 4000
      ? t('LIBRARY.WARNINGS.4K', 'This picture is larger than 4K. Some displays may not show it.')
      : isLarge && t('LIBRARY.WARNINGS.2K', 'This image is 2K (1920px X 1080px).'),
  ]
    .filter(Boolean)
    .join('\n')
}
