import { observer } from 'mobx-react-lite'
import { translatedText } from '~/platform/texts/variations'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection } from '../widget-section'
import { BrowseHomeMyDigest } from './my-digest'

/** The news of late, to listen to. */
export default observer(function BrowseHomeAudioDigestWidget(properties: HomeWidgetProps<'AudioDigest'>) {
  const { isLoading, finish } = useFirstLoad(properties)
  return (
    <WidgetSection isOnCard title={translatedText(properties.widget, 'name')} isLoading={isLoading}>
      <BrowseHomeMyDigest onLoad={finish} />
    </WidgetSection>
  )
})
