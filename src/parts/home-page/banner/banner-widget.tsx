/*
 * Fits the hero banner into a home page widget: it picks the height for the widget's size, names
 * the section and ends the loading state once the banner reports that it has loaded.
 */
import { observer } from 'mobx-react-lite'
import { translatedText } from '~/platform/texts/variations'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { isTitleShown, WidgetSection } from '../widget-section'
import { BrowseHeroBanner } from './hero-banner'

/** A single banner, as high as the organisation wants it. */
export default observer(function BrowseHomeBannerWidget({ widget, size, ...callbacks }: HomeWidgetProps<'Banner'>) {
  const { isLoading, finish } = useFirstLoad({ widget, ...callbacks })
  // A missing content type becomes "Undefined" below, since options without one would show the
  // account's own banner instead.
  const { data, display } = widget.config
  const { largeColumnHeight, smallColumnHeight, mobileColumnHeight } = display.placement
  // Keyed by widget size. A small widget whose `smallColumnHeight` is 0 or missing gets 300
  // pixels.
  const heights = { large: largeColumnHeight, small: smallColumnHeight, mobile: mobileColumnHeight }
  const name = translatedText(widget, 'name')
  return (
    <WidgetSection
      title={name}
      // It speaks for itself, unless somebody has given it a name.
      options={{ title: { show: isTitleShown(widget) } }}
      isLoading={isLoading}
    >
      <BrowseHeroBanner
        aria-label={name}
        options={{ ...data, contentType: data.contentType || 'Undefined', height: heights[size] || usualHeight }}
        look={size === 'small' ? 'plain' : 'deep'}
        onLoad={finish}
      />
    </WidgetSection>
  )
})

/** In pixels. */
const usualHeight = 300
