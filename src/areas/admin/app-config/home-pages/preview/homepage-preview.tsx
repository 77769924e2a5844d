import { autorun, toJS } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type MouseEvent, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { postUsage } from '~/data/posts/post-usage'
import { themeService } from '~/data/theme/theme-service'
import { Switch } from '~/kit/fields/switch'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { useSize } from '~/kit/layout/use-size'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import type { HomeColumn } from '~/parts/home-page/columns'
import { tinted } from '~/kit/styles/surfaces.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { findTint } from '~/parts/home-page/home-tint'
import { BrowseHomeFooter } from '~/parts/home-page/home-footer'
import { BrowseHomeLayoutMultiColumn } from '~/parts/home-page/home-layout'
import type { HomeLayoutApi } from '~/parts/home-page/layout/layout-store'
import { PreviewPlace } from '~/parts/home-page/layout/preview-place'
import { paintBrand } from '~/parts/theme/employee-app-theme'
import { isEmpty } from '~/platform/guids'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import type { HomepageStore } from '../store/homepage-store'
import { FramedPage } from './framed-page'
import { buildPreview, readIn, updateInPlace } from './preview-columns'
import * as styles from './preview.css'
import { useScrollToWidget } from './use-scroll-to-widget'
import { WidgetPlaceholder } from './widget-placeholder'

/** In pixels. A tablet has the logo of phones. */
const devices = [
  { width: 1630, height: 1200, isPhone: false, getName: () => t('APPCONFIG.PREVIEW.DESK', 'Desk') },
  { width: 768, height: 1024, isPhone: true, getName: () => t('APPCONFIG.PREVIEW.TABLET', 'Tablet') },
  { width: 430, height: 932, isPhone: true, getName: () => t('APPCONFIG.PREVIEW.PHONE', 'Phone') },
] as const

/** The page as people will see it, on a device of their choice. A click on a widget opens its form. */
export const HomepageEditorPreview = observer(function HomepageEditorPreview({
  store,
  onSelect,
}: {
  store: HomepageStore
  onSelect(id: string): void
}) {
  const hasRoom = useMediaQuery(mediaQueries.tabletPortrait)
  const [chosen, setShape] = useState<number>()
  // A whole desk on a phone is too small to read.
  const shape = chosen ?? (hasRoom ? 0 : devices.length - 1)
  const [hasContent, setHasContent] = useState(false)
  useEffect(() => (hasContent ? postUsage.pause() : undefined), [hasContent])
  const device = devices[shape] ?? devices[0]
  const { ref, size } = useSize()
  const scale = Math.min(size.width / device.width, size.height / device.height)
  const [height, setHeight] = useState(0)
  const frameHeight = Math.max(height, device.height)
  const scroller = useScrollToWidget<HTMLDivElement>(store.selectedWidget?.id, {
    height,
    scale,
    view: `${shape} ${hasContent}`,
  })

  const select = ({ currentTarget, clientX, clientY }: MouseEvent<HTMLElement>) => {
    const frame = currentTarget.querySelector('iframe')
    if (!frame?.contentDocument) return
    // It takes no clicks, so nobody says what lies under the pointer.
    const { left, top } = frame.getBoundingClientRect()
    const [x, y] = [(clientX - left) / scale, (clientY - top) / scale]
    const hits = [...frame.contentDocument.querySelectorAll<HTMLElement>('[data-widget], [role=tab]')].filter((one) => {
      const edges = one.getBoundingClientRect()
      return x >= edges.left && x <= edges.right && y >= edges.top && y <= edges.bottom
    })
    const widget = hits.find((one) => one.dataset.widget)
    if (widget?.dataset.widget) onSelect(widget.dataset.widget)
    // Tabs that are in no widget lead to other columns.
    else hits[0]?.click()
  }
  const title = t('APPCONFIG.PREVIEW.TITLE', 'Preview')
  return (
    <section aria-label={title} className={styles.preview}>
      <div className={styles.tools}>
        <Tabs index={shape} onChange={setShape}>
          <TabList aria-label={t('APPCONFIG.PREVIEW.SHAPE', 'Shape')}>
            {devices.map(({ width, getName }) => (
              <Tab key={width}>{getName()}</Tab>
            ))}
          </TabList>
        </Tabs>
        <Switch
          label={t('APPCONFIG.PREVIEW.WITH_CONTENT', 'With content')}
          checked={hasContent}
          onChange={setHasContent}
        />
      </div>
      <div ref={ref} className={styles.area}>
        {scale > 0 && (
          // The list of widgets leads to the same forms, also by keyboard.
          <div
            ref={scroller}
            role="group"
            aria-label={title}
            // Whoever has no pointer scrolls it with the arrow keys.
            tabIndex={0}
            className={styles.device}
            style={{ width: device.width * scale, height: device.height * scale }}
            onClick={select}
          >
            <div className={styles.scaled} style={{ height: frameHeight * scale, overflow: 'hidden' }}>
              <div className={styles.scaled} style={{ transform: `scale(${scale})` }}>
                <PreviewedPage
                  {...{ store, hasContent, title }}
                  width={device.width}
                  height={frameHeight}
                  isPhone={device.isPhone}
                  isApp={device === devices[2]}
                  onHeight={setHeight}
                />
              </div>
            </div>
          </div>
        )}
      </div>
    </section>
  )
})

interface PageProps {
  store: HomepageStore
  title: string
  hasContent: boolean
  width: number
  height: number
  isPhone: boolean
  /** As in the phone's app, which may have no footer. */
  isApp: boolean
  onHeight(height: number): void
}

const PreviewedPage = observer(function PreviewedPage(properties: PageProps) {
  const { store, title, hasContent, width, height, isPhone, isApp, onHeight } = properties
  const { page } = store
  const { result: theme } = useLoaded(() => themeService.getAccountTheme())
  const primaryColor = page.brand.primaryColor || theme?.portal.accentColor
  const secondaryColor = page.brand.secondaryColor || theme?.portal.secondaryAccentColor
  const [root, setRoot] = useState<HTMLElement>()
  useLayoutEffect(() => {
    if (root) paintBrand({ primaryColor, secondaryColor }, root)
  }, [root, primaryColor, secondaryColor])

  const [tint, setTint] = useState<string>()
  const [columns, setColumns] = useState<HomeColumn[]>()
  const shown = useRef<HomeColumn[]>(undefined)
  const layout = useRef<HomeLayoutApi>(undefined)
  const show = useEffectEvent(() => {
    const now = buildPreview(readIn(toJS(store.page), store.language), hasContent, store.selectedWidget?.id)
    const isUpdated = shown.current && updateInPlace(layout.current, shown.current, now)
    shown.current = now
    if (!isUpdated) setColumns(now)
    void findTint(now).then(setTint, () => {})
  })
  // Whoever types goes first.
  useEffect(() => autorun(() => show(), { scheduler: (run) => void setTimeout(run, 50) }), [hasContent])

  const { id: selectedId, columnIndex } = store.selectedWidget ?? {}
  useEffect(() => openColumnOf(store, layout.current), [store, selectedId, columnIndex])

  const content = useRef<HTMLDivElement>(null)
  const tellHeight = useEffectEvent((next: number) => onHeight(next))
  useEffect(() => {
    const element = content.current
    if (!root || !element) return undefined
    const observer = new ResizeObserver(() => tellHeight(element.offsetHeight))
    observer.observe(element)
    return () => observer.disconnect()
  }, [root])

  const { menu } = page
  const { footer } = readIn({ layout: { columns: [], widgets: [] }, footer: page.footer }, store.language)
  return (
    <FramedPage title={title} width={width} height={height} onReady={setRoot}>
      <div ref={content} className={`${tinted} ${styles.page}`} style={{ '--tint': tint }}>
        <header className={styles.bar}>
          <PreviewedLogo store={store} usualId={theme?.portal.companyLogo?.contentId} isPhone={isPhone} />
          {Array.from({ length: Math.max((menu.maxPrimaryItems || 7) - 1, 0) }, (_, index) => (
            <span key={index} className={index === 0 ? styles.firstEntry : styles.entry} />
          ))}
        </header>
        <div className={styles.content}>
          {columns && (
            <PreviewPlace value={WidgetPlaceholder}>
              <BrowseHomeLayoutMultiColumn
                columns={columns}
                homepage={page}
                options={{ primaryColor }}
                onApiReady={(api) => {
                  layout.current = api
                  openColumnOf(store, api)
                }}
              />
            </PreviewPlace>
          )}
        </div>
        {footer.columns.length > 0 && !(isApp && footer.hideInMobile) && <BrowseHomeFooter footer={footer} />}
      </div>
    </FramedPage>
  )
})

/** Where there isn't room for all columns, that of the widget whose form is open is on show. */
function openColumnOf({ selectedWidget }: HomepageStore, layout: HomeLayoutApi | undefined): void {
  if (selectedWidget) layout?.openColumn({ _colId: selectedWidget.columnIndex + 1 })
}

interface LogoProps {
  store: HomepageStore
  usualId: string | undefined
  isPhone: boolean
}

/** That of the page, or else of the organisation. Phones have one of their own. */
const PreviewedLogo = observer(function PreviewedLogo({ store, usualId, isPhone }: LogoProps) {
  const { brand } = store.page
  const find = (id: string | undefined, upload: string | undefined) =>
    upload || (isEmpty(id) ? undefined : imagePreview(id, 'image-small'))
  const onDesk = find(brand.logoContentId, brand.logoWorkspaceUrl) ?? find(usualId, undefined)
  const logo = (isPhone && find(brand.logoMobileContentId, brand.logoMobileWorkspaceUrl)) || onDesk
  if (!logo) return null
  const percent = (isPhone ? brand.logoSizeMobile : brand.logoSizeWeb) || 100
  return <img src={logo} alt="" className={styles.logo} style={{ scale: percent / 100 }} />
})
