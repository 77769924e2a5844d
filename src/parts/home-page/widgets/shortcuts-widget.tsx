import { observer } from 'mobx-react-lite'
import { type MouseEvent, useEffect, useEffectEvent, useState } from 'react'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import type { Shortcut } from '~/data/theme/homepage'
import { Icon } from '~/kit/icons/icon'
import { usePicture } from '~/kit/media/use-picture'
import { FailsAlone } from '~/kit/overlays/error-boundary'
import { openNativeBrowser } from '~/platform/browser/windows'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { imagePreview } from '~/platform/requests/media-addresses'
import { linksHelper } from '~/platform/router/links-helper'
import { translatedText } from '~/platform/texts/variations'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { isTitleShown, WidgetSection } from '../widget-section'
import * as styles from './shortcuts-widget.css'

/** Tiles that lead to pages of the app, to others, and to apps of the phone. */
export default observer(function BrowseHomeShortcutsWidget({
  widget,
  size,
  ...callbacks
}: HomeWidgetProps<'Shortcuts'>) {
  const { shortcuts, layout, columnCount = 1, mobileLayout, mobileColCount, externalLinkTarget } = widget.config.data
  const tiles = shortcuts.filter(({ link }) => !link || linksHelper.getLinkTarget(link))
  const { isLoading, finish } = useFirstLoad({ widget, ...callbacks })
  const tell = useEffectEvent(finish)
  const hasTiles = tiles.length > 0
  useEffect(() => tell(hasTiles), [hasTiles])

  const policy = useLinkPolicy()
  const usesPhonesBrowser = [policy, externalLinkTarget].includes('SystemBrowser')
  const isList = layout === 'List' || (size === 'mobile' && mobileLayout === 'List')
  const isStrip = size === 'mobile' && mobileLayout === 'Carousel'
  const tilesStyle = isStrip ? styles.strip : size === 'mobile' ? styles.phoneGrid : styles.grid
  return (
    <WidgetSection
      isOnCard
      title={translatedText(widget, 'name')}
      // The tiles say themselves that they are shortcuts.
      options={{ title: { show: isTitleShown(widget) } }}
      isLoading={isLoading}
    >
      <ul
        className={isList ? styles.list : tilesStyle}
        // A few take all the room.
        style={{ '--columns': Math.min(isList ? columnCount : mobileColCount || 3, tiles.length) }}
      >
        {tiles.map((shortcut, index) => (
          <FailsAlone key={index} record={shortcut}>
            <Tile shortcut={shortcut} usesPhonesBrowser={usesPhonesBrowser} />
          </FailsAlone>
        ))}
      </ul>
    </WidgetSection>
  )
})

function Tile({ shortcut, usesPhonesBrowser }: { shortcut: Shortcut; usesPhonesBrowser: boolean }) {
  const { icon, link, cover, coverContentId, coverWorkspaceUrl } = shortcut
  // One that was just chosen, in the editor's preview, has no `cover` yet.
  const picture = usePicture(coverWorkspaceUrl ?? imagePreview(cover?.contentId ?? coverContentId, 'image-mid'))
  const target = linksHelper.getLinkTarget(link)

  const open = (event: MouseEvent) => {
    // Elsewhere the link itself does the right thing.
    if (!usesPhonesBrowser || !target?.target || !mobileAppHelper.isApp()) return
    event.preventDefault()
    openNativeBrowser(target.href)
  }
  return (
    <li className={styles.place}>
      <a {...target} className={styles.tile} onClick={open}>
        {picture.url ? (
          <img className={styles.picture} src={picture.url} onError={picture.onError} alt="" draggable={false} />
        ) : (
          <span className={styles.sign}>
            <Icon path={icon || 'icon-link'} size={24} />
          </span>
        )}
        <span className={styles.title} dir="auto">
          {translatedText(shortcut, 'title')}
        </span>
      </a>
    </li>
  )
}

/** Where the organisation wants links to open on the phone. Without an answer, each widget's own choice holds. */
function useLinkPolicy(): string | undefined {
  const [policy, setPolicy] = useState<string>()
  useEffect(() => {
    if (!mobileAppHelper.isApp()) return
    feedConfigurationClient.getConfiguration().then(
      ({ mobileLinkPolicy }) => setPolicy(mobileLinkPolicy),
      () => {},
    )
  }, [])
  return policy
}
