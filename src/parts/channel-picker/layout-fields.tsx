import { useEffect, useEffectEvent } from 'react'
import { signsChannelService } from '~/data/channels/signs-channel-service'
import type { SignsLayout } from '~/data/channels/signs-channel'
import { Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'

/** Where in an advanced channel something goes. */
export interface LayoutChoice {
  layout?: string
  mediaZone?: string
}

interface Props {
  channelId: string
  value: LayoutChoice | undefined
  onChange(choice: LayoutChoice): void
}

/** The looks of an advanced channel, and the places for contents in each. */
export function LayoutFields({ channelId, value, onChange }: Props) {
  const read = () => signsChannelService.getSignsChannel(channelId).map((channel) => channel?.layouts ?? [])
  const { result: layouts, hasFailed, reload } = useLoaded<SignsLayout[]>(read)
  const chooseLayout = (id: string | undefined) => {
    const [zone] = layouts?.find((layout) => layout.id === id)?.mediaZones ?? []
    onChange({ layout: id, mediaZone: zone?.id })
  }
  const begin = useEffectEvent(() => !value && chooseLayout(layouts?.[0]?.id))
  useEffect(() => {
    if (layouts?.length) begin()
  }, [layouts])

  if (hasFailed) {
    const text = t('CHANNELS.ERRORS.LAYOUTS', 'The layouts of this channel didn’t load.')
    return <LoadFailure text={text} onTryAgain={reload} />
  }
  if (!layouts?.length) return null
  const zones = layouts.find(({ id }) => id === value?.layout)?.mediaZones ?? []
  return (
    <>
      <Select
        label={t('CHANNELS.LABELS.LAYOUT', 'Layout')}
        options={layouts.map(({ id, name }) => ({ value: id, label: name }))}
        value={value?.layout ?? null}
        onChange={chooseLayout}
      />
      {zones.length > 0 && (
        <Select
          label={t('CHANNELS.LABELS.MEDIA_ZONE', 'Place')}
          options={zones.map(({ id, name }) => ({ value: id, label: name }))}
          value={value?.mediaZone ?? null}
          onChange={(mediaZone) => onChange({ ...value, mediaZone })}
        />
      )}
    </>
  )
}
