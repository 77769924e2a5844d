import { use } from 'react'
import { usePicture } from '~/kit/media/use-picture'
import { useTranslations } from '~/kit/translations'
import { isAllowedAddress } from '~/platform/texts/addresses'
import type { EntityData, LinkTile } from '~/platform/texts/rich-text'
import { getTextLinkTarget } from './link-target'
import { ViewerContext } from './viewer-context'
import * as styles from './viewer.css'

/** Pictures with a title that lead somewhere. */
export function LinkTiles({ data: { linkTiles = [], layoutSettings } }: { data: EntityData }) {
  const { scaleToFill = true, backgroundOverlay = true } = layoutSettings ?? {}
  if (linkTiles.length === 0) return null
  return (
    <div className={scaleToFill ? styles.fillingTiles : styles.tiles}>
      {linkTiles.map((tile, index) => (
        <LinkTileItem key={tile.id ?? index} linkTile={tile} backgroundOverlay={backgroundOverlay} />
      ))}
    </div>
  )
}

function LinkTileItem({ linkTile, backgroundOverlay }: { linkTile: LinkTile; backgroundOverlay: boolean }) {
  const { title = '', url, openInNewTab, image } = linkTile
  const { disableLinks } = use(ViewerContext)
  const { translate } = useTranslations()
  const picture = usePicture(isAllowedAddress(image?.url, 'frame') ? image?.url : undefined)
  const target = disableLinks ? undefined : getTextLinkTarget(url, openInNewTab)

  const parts = (
    <>
      {picture.url && (
        <img className={styles.tileImage} src={picture.url} onError={picture.onError} alt="" loading="lazy" />
      )}
      {title && (
        <span className={picture.url && backgroundOverlay ? styles.titleOnPicture : styles.tileTitle} dir="auto">
          {title}
        </span>
      )}
    </>
  )
  if (!target) return <div className={styles.linkTile}>{parts}</div>
  const opensBeside = 'target' in target ? ` - (${translate('opens new browser tab')})` : ''
  return (
    <a {...target} className={styles.linkTile} aria-label={`${title || url}${title ? ` - ${url}` : ''}${opensBeside}`}>
      {parts}
    </a>
  )
}
