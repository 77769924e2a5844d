import { useEffect, useEffectEvent, useState } from 'react'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import type { HomeWidgetProps } from './widget-contract'
import { WidgetSection } from './widget-header'

/** The smallest whole widget, to begin a new one with. No home page has it. */
export default function BrowseReferenceWidget({ widget, onLoad }: HomeWidgetProps) {
  const [isLoading, setIsLoading] = useState(true)
  const finish = useEffectEvent(() => {
    setIsLoading(false)
    onLoad()
  })
  useEffect(() => {
    const timer = setTimeout(() => finish(), 1000)
    return () => clearTimeout(timer)
  }, [])

  return (
    <WidgetSection
      isOnCard
      title={translatedText(widget, 'name')}
      isLoading={isLoading}
      linkSref="browse.home"
      linkText={t('COMMON.ACTIONS.VIEW_MORE', 'View more')}
    >
      {null}
    </WidgetSection>
  )
}
