import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { conversationalHelper } from '~/data/ai/conversational-helper'
import type { MediaReference } from '~/data/theme/homepage'
import { Skeleton } from '~/kit/feedback/skeleton'
import type { Screens } from '~/parts/screens/screen-registry'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { change } from '~/platform/records'
import { imagePreview } from '~/platform/requests/media-addresses'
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
    const canAsk = await conversationalHelper.checkFeatureSupported()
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
    background: pictureOf(data.mediaCollection?.[0]) ?? 'images/conversational-widget/widget-bg.png',
    height: display.placement.largeColumnHeight,
    mobileHeight: display.placement.mobileColumnHeight,
    actions: data.options,
    size: size === 'large' ? 'large' : 'small',
  }
}

/** One that was just uploaded, in the editor's preview, lies in a workspace yet. */
const pictureOf = ({ contentUrl, workspaceUrl, contentId }: MediaReference = {}) =>
  contentUrl ?? workspaceUrl ?? imagePreview(contentId, RAZEnums.ImageProfile.High)
