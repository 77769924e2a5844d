import { useEffect, useEffectEvent } from 'react'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { useFirstLoad } from './use-first-load'
import type { HomeWidgetProps } from './widget-contract'
import { WidgetSection } from './widget-section'

/** The smallest whole widget, to begin a new one with. No home page has it. */
export default function BrowseReferenceWidget(properties: HomeWidgetProps) {
  const { isLoading, finish } = useFirstLoad(properties)
  const end = useEffectEvent(() => finish())
  useEffect(() => {
    const timer = setTimeout(() => end(), 1000)
    return () => clearTimeout(timer)
  }, [])

  return (
    <WidgetSection
      isOnCard
      title={translatedText(properties.widget, 'name')}
      isLoading={isLoading}
      linkSref={{ state: 'browse.home' }}
      linkText={t('COMMON.ACTIONS.VIEW_MORE', 'View more')}
    >
      {null}
    </WidgetSection>
  )
}
