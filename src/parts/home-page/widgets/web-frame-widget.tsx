import { observer } from 'mobx-react-lite'
import { useCallback, useEffect, useEffectEvent } from 'react'
import { Skeleton } from '~/kit/feedback/skeleton'
import { AuthoredFrame } from '~/kit/media/authored-frame'
import { readSref } from '~/platform/session/links'
import { translatedText } from '~/platform/texts/variations'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection } from '../widget-section'
import { obeyFramedPage, toFramedPage } from './framed-page'
import * as styles from './web-frame-widget.css'

/** A page from elsewhere, or one that the organisation has written itself. It can ask the app to open links. */
export default observer(function BrowseHomeWebFrameWidget({ widget, size, ...callbacks }: HomeWidgetProps<'WebFrame'>) {
  const { data, display, isPlaceholder } = widget.config
  const page = toFramedPage(data)
  const { isLoading, finish } = useFirstLoad({ widget, ...callbacks })
  const leave = useEffectEvent(() => finish(false))
  const isEmpty = !page && !isPlaceholder
  useEffect(() => {
    if (isEmpty) leave()
  }, [isEmpty])

  const { origin = 'null' } = page ?? {}
  const obey = useCallback((frame: HTMLIFrameElement) => obeyFramedPage(frame, origin), [origin])

  const name = translatedText(widget, 'name')
  const height = display.placement[`${size}ColumnHeight`] || usualHeight
  return (
    <WidgetSection
      isOnCard
      title={name}
      options={{ title: { show: display.title?.show } }}
      isLoading={isLoading}
      linkText={data.viewMoreText}
      linkUrl={data.viewMoreUrl}
      linkSref={readSref(data.viewMoreSref ?? '')}
    >
      {page && !isPlaceholder ? (
        <AuthoredFrame
          url={page.url}
          html={page.html}
          ref={obey}
          title={name}
          className={styles.frame}
          style={{ height }}
          onLoad={() => finish()}
        />
      ) : (
        <Skeleton height={height} className={styles.frame} />
      )}
    </WidgetSection>
  )
})

/** In pixels. */
const usualHeight = 300
