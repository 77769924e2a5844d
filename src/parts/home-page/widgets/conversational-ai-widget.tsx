import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { conversationalHelper } from '~/data/ai/conversational-helper'
import { Skeleton } from '~/kit/feedback/skeleton'
import { isScreenRegistered } from '~/parts/screens/load-screen'
import type { Screens } from '~/parts/screens/screen-registry'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import { change } from '~/platform/records'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'

type AssistantProperties = Screens['conversationalWidget']
type Props = HomeWidgetProps<'ConversationalAi'>

/** The assistant, where the organisation has one. */
export default observer(function BrowseHomeConversationalAiWidget(properties: Props) {
  const { widget } = properties
  const { finish } = useFirstLoad(properties)
  const [isThere, setIsThere] = useState<boolean>()
  // As it was at the start: somebody may be talking to it.
  const [assistant] = useState(() => describe(properties))

  const start = useEffectEvent(async () => {
    const canAsk = isScreenRegistered('conversationalWidget') && (await conversationalHelper.checkFeatureSupported())
    setIsThere(canAsk)
    if (canAsk) finish()
    else change(widget, { show: false })
  })
  useEffect(() => void start(), [])

  if (isThere === undefined) return <Skeleton height={assistant.height ?? 240} borderRadius={28} />
  if (!isThere) return null
  return <ScreenBundleHost name="conversationalWidget" props={assistant} />
})

function describe({ widget, size }: Props): AssistantProperties {
  const { data, display } = widget.config
  return {
    color: data.bannerColor,
    background: data.mediaCollection?.[0]?.contentUrl ?? 'images/conversational-widget/widget-bg.png',
    height: display.placement.largeColumnHeight,
    mobileHeight: display.placement.mobileColumnHeight,
    actions: data.options,
    size: size === 'large' ? 'large' : 'small',
  }
}
