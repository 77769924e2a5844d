import { observer } from 'mobx-react-lite'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection } from '../widget-section'
import { BrowseHomeMyAppLinks } from './my-app-links'

/** The apps that people need every day. */
export default observer(function BrowseHomeAppLinksWidget({ widget, size, ...callbacks }: HomeWidgetProps<'AppLinks'>) {
  const { isLoading, finish } = useFirstLoad({ widget, ...callbacks })
  const { mobileLayout, maxResults } = widget.config.data
  return (
    <WidgetSection
      isOnCard
      title={translatedText(widget, 'name')}
      isLoading={isLoading}
      linkText={t('EMPLOYEEAPP.HOME.LINKS.ALL_APPS', 'All apps')}
      linkSref={{ state: 'browse.applinks' }}
    >
      <BrowseHomeMyAppLinks
        count={maxResults}
        isStrip={size === 'mobile' && mobileLayout === 'Carousel'}
        onLoad={(appCount) => finish(appCount > 0)}
      />
    </WidgetSection>
  )
})
