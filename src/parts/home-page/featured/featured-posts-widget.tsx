import { observer } from 'mobx-react-lite'
import { translatedText } from '~/platform/texts/variations'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection } from '../widget-section'
import { BrowseHomeFeaturedContent } from './featured-content'

/** What the organisation wants people to see, whatever else is new. */
export default observer(function BrowseFeaturedPostsWidget({ widget, ...callbacks }: HomeWidgetProps<'FeaturedPosts'>) {
  const { filter, maxResults } = widget.config.data
  const { isLoading, finish } = useFirstLoad({ widget, ...callbacks })
  return (
    <WidgetSection title={translatedText(widget, 'name')} isLoading={isLoading}>
      <BrowseHomeFeaturedContent
        options={{ filter, maxResults }}
        skeletonCount={maxResults || undefined}
        onLoad={(totalItems) => finish(totalItems !== 0)}
      />
    </WidgetSection>
  )
})
